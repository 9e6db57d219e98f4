/*
 * Runs the setup wizard as a step number in state, from which `renderStep` picks the view.
 * Mounting checks the location and starts the speed test; `nextScreen` repeats the location check
 * before every step forward and waits for the speed test until it has passed once. The scan step
 * goes through `scanQrCodeComplete`, which first looks for an unfinished setup and then stores the
 * device that the later steps need. The Wi-Fi step ends the wizard or jumps back through
 * `setStep`. Flags in the state open the dialogs.
 */
import SuccessModal from '@/components/modals/SuccessModal'
import { ExHandler } from '@/errors'
import BaseScreen from '@/screens/node/components/BaseScreen'
import MissingSetupModal from '@/screens/node/components/MissingSetupModal'
import { withNavigation } from '@/screens/node/components/withNavigation'
import { checkBandWidth } from '../api/connection'
import LocationModal from '../components/LocationModal'
import { hasNodeKeys } from '../models/nodeAccountRecord'
import BackUpAccountModal from './BackUpAccountModal'
import {
  checkPermissionForSteps,
  getPendingSetup,
  isFastEnough,
  isLocationServiceOn,
  isOnHomeWifi,
  openLocationService,
  openSettingApp,
} from './gates'
import ScanQRCode, { type ScannedDevice } from './ScanQRCode'
import SetupFrame from './SetupFrame'
import SetupWifi from './SetupWifi'
import { PlugInNode, TurnOffCellular, WaitForHotspot } from './simpleSteps'

interface State {
  /**
   * 0 plugs in the device, 1 scans it, 2 turns off cellular data, 3 waits for the hotspot, and
   * anything higher shows the Wi-Fi form.
   */
  step: number
  /**
   * Needed from step 2 on; without it `renderStep` falls back to scanning.
   */
  scanned?: ScannedDevice
  success?: boolean
  /** A press waits for the speed test. */
  isTesting?: boolean
  isErrPermission?: boolean
  showBandWidthModal?: boolean
  /** The verify code of an unfinished setup, while that is offered for resuming. */
  missingSetup?: string
}

/** Leads from a device in its box to a staked node. */
class GetStartedAddNode extends BaseScreen<object, State> {
  override state: State = { step: 0 }
  /** The unfinished setup that the user chose not to resume. */
  private declined?: string
  /** Once fast enough, for good: later the phone may be on the device's own Wi-Fi. */
  private isFast = false
  private speedTest?: Promise<void>

  override componentDidMount() {
    // Both checks turn their failures into `false`, so this needs no catch, and one `false` is
    // enough to open the location dialog.
    void Promise.all([checkPermissionForSteps(), isLocationServiceOn()]).then(results =>
      this.setState({ isErrPermission: results.includes(false) }),
    )
    void this.testSpeed()
  }

  /** Joins a test that runs already. Never rejects. */
  private testSpeed = () =>
    (this.speedTest ??= checkBandWidth()
      .then(
        ({ speed }) => isFastEnough(speed),
        () => false,
      )
      .then(isFast => {
        // Set before the promise resolves, because `nextScreen` reads it right after awaiting the
        // test.
        this.isFast = isFast
        // Cleared however the test ended, so the next press after a failure measures again instead
        // of joining a finished test.
        this.speedTest = undefined
        this.setState({ isTesting: false, showBandWidthModal: !isFast })
      }))

  /**
   * The step is read before the first wait. Two overlapping calls at step 2 therefore both set 3,
   * and no step is skipped.
   */
  nextScreen = async () => {
    const { step } = this.state
    // The order matters: the permission is asked for only once the location service is on.
    const hasLocation = (await isLocationServiceOn()) && (await checkPermissionForSteps())
    this.setState({ isErrPermission: !hasLocation })
    if (!hasLocation) return
    if (!this.isFast) {
      this.setState({ isTesting: true })
      await this.testSpeed()
    }
    if (this.isFast) this.setState({ step: step + 1 })
  }

  scanQrCodeComplete = async (scanned: ScannedDevice) => {
    try {
      // After the user has declined, the lookup is skipped, so the next press goes on with the
      // scanned device.
      const pending = this.declined ? undefined : await getPendingSetup()
      // Leaves before the device is stored: the wizard stays at scanning until the user answers
      // the dialog.
      if (pending) return this.setState({ missingSetup: pending })
    } catch (error) {
      // A failed lookup stops here too, as it can't tell whether an unfinished setup exists.
      return void new ExHandler(error).showErrorToast()
    }
    if (!hasNodeKeys(scanned.account)) return
    this.setState({ scanned })
    await this.nextScreen()
  }

  /**
   * Lets the Wi-Fi step send the user back, for example to 1 to scan again. Forgetting the
   * declined code makes the next scan look for an unfinished setup again, and the dialog appears
   * if the phone is not back on a working home network.
   */
  setStep = async (step: number) => {
    const showBandWidthModal = !(await isOnHomeWifi())
    this.declined = undefined
    this.setState({ step, showBandWidthModal })
  }

  handleSetupComplete = () => this.setState({ success: true })

  handleFinish = () => {
    this.setState({ success: false })
    // The current time makes the parameter differ from that of an earlier visit.
    this.goToScreen('Node', { refresh: Date.now() })
  }

  private declineResume = () => {
    this.declined = this.state.missingSetup
    this.setState({ missingSetup: undefined })
  }

  private resume = () => {
    // Read before the state is cleared, since the code has to travel to the next screen.
    const verifyProductCode = this.state.missingSetup
    this.setState({ missingSetup: undefined })
    // `isRepairing` has to be the boolean `true`, or that screen ignores the code.
    this.goToScreen('RepairingSetupNode', { isRepairing: true, verifyProductCode })
  }

  private closeLocationModal = () => {
    this.setState({ isErrPermission: false })
    openLocationService()
  }

  private closeConnectionModal = () => {
    this.setState({ showBandWidthModal: false })
    openSettingApp()
  }

  private renderStep() {
    const { step, scanned, isTesting = false } = this.state
    if (step === 0) return <PlugInNode onNext={this.nextScreen} goToScreen={this.goToScreen} isTesting={isTesting} />
    if (step === 1 || !scanned) return <ScanQRCode onNext={this.scanQrCodeComplete} />
    if (step === 2) return <TurnOffCellular onNext={this.nextScreen} />
    if (step === 3) return <WaitForHotspot onNext={this.nextScreen} />
    // Spreads the device into the `qrCode`, `account` and `hotspotSSID` props.
    return <SetupWifi {...scanned} onNext={this.handleSetupComplete} setStep={this.setStep} />
  }

  override render() {
    const { success, isErrPermission, showBandWidthModal, missingSetup } = this.state
    return (
      <SetupFrame>
        {this.renderStep()}
        <BackUpAccountModal visible={!!success} onClose={this.handleFinish} />
        <LocationModal visible={!!isErrPermission} onClose={this.closeLocationModal} />
        <SuccessModal
          // iOS shows one dialog at a time.
          visible={!!showBandWidthModal && !isErrPermission}
          title="Unable to connect"
          extraInfo="Please ensure you are connected to Wi-Fi and try again."
          closeSuccessDialog={this.closeConnectionModal}
        />
        <MissingSetupModal visible={!!missingSetup} onResume={this.resume} onGoBack={this.declineResume} />
      </SetupFrame>
    )
  }
}

export default withNavigation(GetStartedAddNode)
