import { useEffect, useState, useSyncExternalStore } from 'react'
import { View } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import { LocalStore } from '@/services/LocalStore'
import { inBackground } from '@/utils/async/inBackground'
import WifiFields from '../components/WifiFields'
import { getCurrentWifi, isUnknownNetwork } from '../models/phoneWifi'
import ConnectWifiModal from './ConnectWifiModal'
import { createWifiSetup, isPossiblePassword, SHORT_PASSWORD, type WifiSetupOptions } from './run/wifiSetup'
import { setupWizardStyles as styles } from './setupWizardStyles'
import { SetupTitle, StepLog } from './StepLog'

const DOUBLE_TAP_MS = 700

/** The wizard's last step: takes the home Wi-Fi details and shows the setup's progress. */
const SetupWifi = ({ setStep, ...options }: WifiSetupOptions & { setStep: (step: number) => Promise<void> }) => {
  const [{ run, press }] = useState(() => createWifiSetup(options))
  const state = useSyncExternalStore(run.mount, run.getState)
  const [form, setForm] = useState({ ssid: '', password: '' })
  const [isTooShort, setTooShort] = useState(false)
  const [shownAt] = useState(Date.now)
  const { hotspotSSID } = options

  useEffect(() => {
    void getCurrentWifi().then(name => {
      // A failed setup leaves the phone on the device's hotspot, which is nobody's home.
      if (!isUnknownNetwork(name) && name !== hotspotSSID) setForm(typed => ({ ...typed, ssid: typed.ssid || name }))
    })
    inBackground(LocalStore.saveVerifyCode(''))
  }, [hotspotSSID])

  const change = (field: Partial<typeof form>) => {
    setForm(typed => ({ ...typed, ...field }))
    setTooShort(false)
  }

  const { steps, loading, running, finished, backToQRCode } = state
  const goOn = () => {
    if (backToQRCode) return setStep(1)
    // The step before has its "Next" in the same place: a double tap there would give the device no password.
    if (!form.password && Math.abs(Date.now() - shownAt) < DOUBLE_TAP_MS) return
    if (!steps.length && !isPossiblePassword(form.password)) return setTooShort(true)
    void press(form)
  }

  // An open network has no password, so its absence is only pointed out.
  const error = isTooShort ? SHORT_PASSWORD : form.ssid && !form.password ? 'Required' : ''

  return (
    <>
      <SetupTitle state={state} />
      {steps.length ? (
        <StepLog state={state} dotSize={12} fadesOlderLines />
      ) : (
        <WifiFields label="Wi-Fi" {...form} onChange={change} error={error} />
      )}
      <View style={styles.footer}>
        <RoundCornerButton
          title={backToQRCode ? 'Restart setup' : steps.length ? 'Retry this step' : 'Next'}
          isLoading={loading}
          disabled={running || finished}
          onPress={goOn}
        />
      </View>
      <ConnectWifiModal title="We are trying to connect to your network" titleConfirm="OK" titleRetry="Retry" />
    </>
  )
}

export default SetupWifi
