import { useEffect, useRef, useState } from 'react'
import { authenticate, supportedKind, type BiometricKind } from '@/platform/biometrics'

const PROMPT = {
  title: 'Unlock',
  sensorText: 'Touch the fingerprint sensor on your device',
  errorText: 'Failed',
  cancelText: 'Cancel',
}

interface Biometrics {
  /** What the user can unlock with besides the code; nothing when the phone offers none. */
  kind: BiometricKind | undefined
  /** Asks the user, unless the phone offers nothing or is asking already. */
  ask: () => Promise<void>
}

export const useBiometrics = (onPass: () => void, onFail: () => void): Biometrics => {
  const [kind, setKind] = useState<BiometricKind>()
  const [query] = useState(() => supportedKind().catch(() => undefined))
  const isAsking = useRef(false)

  useEffect(() => {
    void query.then(setKind)
  }, [query])

  const ask = async () => {
    if (!(await query) || isAsking.current) return
    isAsking.current = true
    try {
      await authenticate(PROMPT)
    } catch {
      return onFail()
    } finally {
      isAsking.current = false
    }
    onPass()
  }
  return { kind, ask }
}
