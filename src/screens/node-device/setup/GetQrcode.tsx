/*
 * Offers the scanner and shows whether the service accepts the code that was read. A code comes
 * from the scanner or from the `qrCode` prop, and both go through `confirm`, which writes the
 * shared `shown` state and reports an accepted code through `onSuccess`. A parent that passes the
 * accepted code back as `qrCode` makes the effect confirm it once more. `latest` numbers the
 * attempts, so a reply that a newer attempt has overtaken is dropped.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Image, View } from 'react-native'
import { onClickView, ViewUtil } from '@/components/common/ViewUtil'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { openQrScanner } from '@/components/scanner/openQrScanner'
import { NodeApi } from '@/screens/node/api/NodeApi'
import { CODE_NOT_CONFIRMED, CODE_REFUSED } from '@/screens/node/api/stakeApi'
import { excuteWithTimeout } from '@/utils/async/wait'
import { setupWizardStyles as styles } from './setupWizardStyles'

interface GetQrcodeProps {
  /** A code to confirm. */
  qrCode?: string
  /** Gets every text that the scanner reads, before the service is asked. */
  onScan: (code: string) => void
  /**
   * Runs once per successful confirmation, so the same code can arrive twice; the receiver must
   * cope with that.
   */
  onSuccess: (code: string) => void
  /** Offers the scanner under a confirmed code too. */
  canScanAgain: boolean
}

const NOTHING_READ = 'Please scan QR code to get a verification code'

/**
 * A text is the service's own reason and is shown as it stands, `false` is a plain refusal, and
 * the `undefined` of a failed request means that nothing was confirmed.
 */
const reasonIn = (answer: unknown) => {
  if (typeof answer === 'string') return answer
  return answer === false ? CODE_REFUSED : CODE_NOT_CONFIRMED
}

/** Scans a device's code and has the service confirm it. */
const GetQrcode = ({ qrCode = '', onScan, onSuccess, canScanAgain }: GetQrcodeProps) => {
  const [shown, setShown] = useState({ code: qrCode, checking: false, verified: false, error: '' })
  const latest = useRef(0)
  const [openScanner] = useState(() => onClickView(openQrScanner))

  const confirm = async (code: string) => {
    const turn = ++latest.current
    if (!code) return setShown({ code, checking: false, verified: false, error: NOTHING_READ })
    // Confirming the same code again keeps `verified`, so a spinner takes the greeting's place and
    // the scan prompt stays away; another code starts unverified.
    setShown(last => ({ code, checking: true, verified: last.verified && last.code === code, error: '' }))
    // A rejection becomes `undefined`, which fails the status test below instead of leaving
    // `checking` on.
    const reply = await excuteWithTimeout(NodeApi.qrCodeCheck({ QRCode: code }), 6).catch(() => undefined)
    if (turn !== latest.current) return
    const verified = reply?.status === 1
    setShown({ code, checking: false, verified, error: verified ? '' : reasonIn(reply?.data) })
    if (verified) onSuccess(code)
  }

  // Lets the effect call the newest `onSuccess` while it reruns for a changed `qrCode` alone.
  const confirmGiven = useEffectEvent(confirm)
  useEffect(() => {
    if (qrCode) void confirmGiven(qrCode)
  }, [qrCode])
  // Unmounting outdates the pending attempt, so its late reply calls nobody.
  useEffect(() => () => void latest.current++, [])

  const scan = () =>
    openScanner(code => {
      // Comes first so that the parent drops the earlier device before the new code is confirmed.
      onScan(code)
      void confirm(code)
    })

  const { code, checking, verified, error } = shown
  const prompt = (
    <TouchableOpacity style={[styles.centred, verified && styles.rescan]} onPress={scan}>
      <Image source={require('@/assets/images/node/qr_small.png')} style={styles.qrPicture} />
      <Text style={styles.scanText}>Tap to scan</Text>
    </TouchableOpacity>
  )
  const greeting = (
    <>
      <Image source={require('@/assets/images/node/verified.png')} style={styles.verifiedPicture} />
      <Text style={styles.scanText}>Hello, Node:</Text>
    </>
  )

  return (
    <View style={styles.centred}>
      <Image source={require('@/assets/images/node/scan_device.png')} style={styles.scanPicture} />
      {!verified ? prompt : checking ? ViewUtil.loadingComponent() : greeting}
      {!!code && <Text style={styles.code}>{code}</Text>}
      {checking && !verified && ViewUtil.loadingComponent({ style: styles.rescan })}
      {!!error && <Text style={styles.errorText}>{error}</Text>}
      {verified && canScanAgain && prompt}
    </View>
  )
}

export default GetQrcode
