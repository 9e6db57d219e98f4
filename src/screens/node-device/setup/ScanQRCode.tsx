/*
 * Turns a confirmed code into a complete `ScannedDevice` and enables "Next" once it has one.
 * `GetQrcode` reports a scan through `forget` and an accepted code through `changeQrCode`, which
 * fetches the hotspot name and then the account. Storing the code hands it back to `GetQrcode` as
 * a prop, so it is confirmed again and a second `changeQrCode` replaces the first. The circle ends
 * there, because the prop no longer changes.
 */
import { useEffect, useRef, useState } from 'react'
import { View } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Text from '@/components/core/Text'
import { NodeApi } from '@/screens/node/api/NodeApi'
import { excuteWithTimeout, sleep } from '@/utils/async/wait'
import { useAppDispatch } from '@/utils/store/state'
import type { NodeAccountRecord } from '../models/nodeAccountRecord'
import { messageOf } from '../models/retry'
import { actionGetNodeAccount } from '../state/actionGetNodeAccount'
import GetQrcode from './GetQrcode'
import { setupWizardStyles as styles } from './setupWizardStyles'

export interface ScannedDevice {
  qrCode: string
  account: NodeAccountRecord
  hotspotSSID: string
}

/**
 * Each update replaces the whole object, so a field left out is cleared: setting an error also
 * drops `scanned` and `loading`.
 */
interface Progress {
  qrCode?: string
  /** All three of one device, or nothing. */
  scanned?: ScannedDevice
  error?: string
  loading?: boolean
}

const getHotspot = async (code: string): Promise<string> => {
  const reply = await excuteWithTimeout(NodeApi.qrCodeCheckGetWifi({ QRCode: code }), 5).catch(failure => {
    throw new Error(`Can not get your hotspot info ${messageOf(failure)}`)
  })
  // An empty name counts as a failure even with status 1, since the later steps need a network to
  // look for.
  if (reply.status === 1 && reply.data.WifiName) return reply.data.WifiName
  throw new Error(typeof reply.data === 'string' ? reply.data : `Can not get your hotspot ssid with qr code ${code}`)
}

/** The wizard's second step: from the code under the device to its hotspot's name and its account. */
const ScanQRCode = ({ onNext }: { onNext: (device: ScannedDevice) => Promise<void> }) => {
  const dispatch = useAppDispatch()
  const [{ qrCode, scanned, error, loading }, setProgress] = useState<Progress>({})
  const latest = useRef(0)
  useEffect(() => () => void latest.current++, [])

  const forget = () => {
    // Outdates a lookup still under way, so it can't bring back the device that is cleared here.
    latest.current++
    setProgress({})
  }

  // A code is confirmed twice in quick succession: the pauses let the last request alone go on.
  const changeQrCode = async (code: string) => {
    const turn = ++latest.current
    const isCurrent = () => turn === latest.current
    await sleep(100)
    if (!isCurrent()) return
    if (!code.trim()) return setProgress({ error: 'QR-Code is empty' })
    setProgress({ qrCode: code, loading: true })
    try {
      const hotspotSSID = await getHotspot(code)
      // Gives the second confirmation time to outdate this run before an account is requested.
      await sleep(200)
      if (!isCurrent()) return
      const account = await dispatch(actionGetNodeAccount(code))
      // Checked again because the account may take long: a code scanned meanwhile must not get
      // this one's account.
      if (isCurrent()) setProgress({ qrCode: code, scanned: { qrCode: code, account, hotspotSSID } })
    } catch (failure) {
      // Keeping the code leaves the prop unchanged, so the failure does not trigger another
      // confirmation; the error is what offers the scanner again.
      if (isCurrent()) setProgress({ qrCode: code, error: messageOf(failure) || 'Please try again.' })
    }
  }

  return (
    <>
      <Text style={styles.title2}>{'Scan the code at the base\nof your device...'}</Text>
      <GetQrcode qrCode={qrCode} onScan={forget} onSuccess={code => void changeQrCode(code)} canScanAgain={!!error} />
      {!!error && <Text style={styles.qrError}>{error}</Text>}
      <View style={styles.scanFooter}>
        <RoundCornerButton
          title="Next"
          isAsync
          isLoading={!!loading}
          disabled={!!loading || !scanned}
          onPress={() => scanned && onNext(scanned)}
        />
      </View>
    </>
  )
}

export default ScanQRCode
