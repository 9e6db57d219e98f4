/*
 * Shows a form that moves a Node to another Wi-Fi, or the reasons why that can't be done from
 * here. The form starts with the name of the phone's own network and hands its values to
 * `changeWifi`. One `outcome` value drives the spinner, the error text and both dialogs, so no two
 * of them show at once. After a success the user lands on the `Node` screen.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Text from '@/components/core/Text'
import ScreenLayout from '@/components/layout/ScreenLayout'
import SuccessModal from '@/components/modals/SuccessModal'
import { MESSAGES } from '@/constants/messages'
import { KeepAwake } from '@/platform/KeepAwake'
import { linkingService } from '@/services/linkingService'
import { Device } from '@/services/node/Device'
import { FONT } from '@/theme/font'
import { inBackground } from '@/utils/async/inBackground'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import LocationModal from '../components/LocationModal'
import WifiFields from '../components/WifiFields'
import { changeWifi, LEGACY_FIRMWARE_VERSIONS, readPhoneSSID, type Outcome } from './changeWifi'

/**
 * Merges this route into the app's shared parameter types. `device` is optional, so the screen has
 * to cope without one.
 */
declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    NodeUpdateWifi: { device?: Device }
  }
}

const styles = StyleSheet.create({
  text: { ...FONT.STYLE.medium, lineHeight: 24, marginBottom: 12 },
  button: { marginVertical: 30 },
})

const WifiForm = ({ device }: { device: Device }) => {
  const navigation = useNavigation()
  const [form, setForm] = useState({ ssid: '', password: '' })
  // Undefined means idle: no attempt has been made yet, or its dialog was closed.
  const [outcome, setOutcome] = useState<Outcome | 'busy'>()
  // A ref changes at once, while `busy` changes only with the next render, so a second quick tap
  // is stopped by the ref.
  const isRunning = useRef(false)
  const busy = outcome === 'busy'

  useEffect(() => {
    // The name arrives late, so it fills the field only if that is still empty: a typed 'Gar'
    // stays.
    inBackground(readPhoneSSID().then(name => setForm(typed => ({ ...typed, ssid: typed.ssid || name }))))
  }, [])

  const update = async () => {
    if (isRunning.current) return
    isRunning.current = true
    setOutcome('busy')
    // `changeWifi` turns its failures into an outcome instead of rejecting, so the lock is
    // released on the next line without a `finally`.
    setOutcome(await changeWifi(device, form.ssid, form.password))
    isRunning.current = false
  }

  const finish = () => {
    setOutcome(undefined)
    // The current time makes the parameter differ on each visit, even when the screen is already
    // in the stack.
    navigation.navigate('Node', { refresh: Date.now() })
  }

  // The attempt is not resumed after the settings; the form keeps its values for another press of
  // Update.
  const allowLocation = () => {
    setOutcome(undefined)
    inBackground(linkingService.openLocation())
  }

  return (
    <>
      {busy && <KeepAwake />}
      <Text style={styles.text}>{MESSAGES.UPDATE_WIFI_INSTRUCTION}</Text>
      <WifiFields
        {...form}
        editable={!busy}
        onChange={field => setForm(typed => ({ ...typed, ...field }))}
        error={typeof outcome === 'object' ? outcome.error : ''}
      />
      <RoundCornerButton
        title="Update"
        style={styles.button}
        isLoading={busy}
        disabled={!form.ssid}
        onPress={() => void update()}
      />
      <SuccessModal
        visible={outcome === 'changed'}
        title={MESSAGES.CHANGE_WIFI_SUCCESSFULLY_TITLE}
        extraInfo={MESSAGES.CHANGE_WIFI_SUCCESSFULLY_DESCRIPTION}
        closeSuccessDialog={finish}
      />
      <LocationModal visible={outcome === 'needsLocation'} onClose={allowLocation} />
    </>
  )
}

/** What stands in place of the form for a device whose Wi-Fi can't be changed from here. */
const obstacles = (device: unknown): string[] => {
  // Comes first, because the checks below read properties of a `Device`.
  if (!(device instanceof Device)) return ['Please open this page from the details of your Node.']
  if (device.IsSetupViaLan)
    return [MESSAGES.NODE_NOT_SUPPORTED_UPDATE_WIFI_TITLE, MESSAGES.NODE_NOT_SUPPORTED_UPDATE_WIFI_DESCRIPTION]
  // With a `Host` and firmware '1.0.2' this gives the out-of-date text, with '1.2.3' an empty
  // list. Without a `Host` the firmware is not looked at.
  return device.Host && LEGACY_FIRMWARE_VERSIONS.includes(device.Firmware) ? [MESSAGES.NODE_OUT_OF_DATE] : []
}

/** Moves a device that is set up to another Wi-Fi. */
const NodeUpdateWifiScreen = () => {
  const device = useParam('NodeUpdateWifi', 'device')
  // Refreshes change the record in place, which must not take the form away under an attempt.
  const [texts] = useState(() => obstacles(device))
  // An empty list of texts means that the form may show; testing `device` again narrows its
  // optional type.
  return (
    <ScreenLayout header="Change Wi-Fi" scrollable keyboardAware>
      {texts.map(text => (
        <Text key={text} style={styles.text}>
          {text}
        </Text>
      ))}
      {device && !texts.length && <WifiForm device={device} />}
    </ScreenLayout>
  )
}

export default NodeUpdateWifiScreen
