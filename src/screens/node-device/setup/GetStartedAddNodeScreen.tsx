import SuccessModal from '@/components/modals/SuccessModal'
import { ExHandler } from '@/errors'
import BaseScreen from '@/screens/node/components/BaseScreen'
import MissingSetupModal from '@/screens/node/components/MissingSetupModal'
import { withNavigation } from '@/screens/node/components/withNavigation'
import { checkBandWidth, type BandwidthResult } from '../api/connection'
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
  step: number
  scanned?: ScannedDevice
  success?: boolean
  bandWidth?: BandwidthResult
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

  override componentDidMount() {
    void Promise.all([checkPermissionForSteps(), isLocationServiceOn()]).then(results =>
      this.setState({ isErrPermission: results.includes(false) }),
    )
    checkBandWidth().then(
      bandWidth => this.setState({ bandWidth, showBandWidthModal: !isFastEnough(bandWidth.speed) }),
      () => this.setState({ showBandWidthModal: true }),
    )
  }

  nextScreen = async () => {
    const { step } = this.state
    const hasLocation = (await isLocationServiceOn()) && (await checkPermissionForSteps())
    this.setState({ isErrPermission: !hasLocation })
    if (!hasLocation) return
    if (isFastEnough(this.state.bandWidth?.speed)) this.setState({ step: step + 1 })
    else this.setState({ showBandWidthModal: true })
  }

  scanQrCodeComplete = async (scanned: ScannedDevice) => {
    try {
      const pending = this.declined ? undefined : await getPendingSetup()
      if (pending) return this.setState({ missingSetup: pending })
    } catch (error) {
      return void new ExHandler(error).showErrorToast()
    }
    if (!hasNodeKeys(scanned.account)) return
    this.setState({ scanned })
    await this.nextScreen()
  }

  setStep = async (step: number) => {
    const showBandWidthModal = !(await isOnHomeWifi())
    this.declined = undefined
    this.setState({ step, showBandWidthModal })
  }

  handleSetupComplete = () => this.setState({ success: true })

  handleFinish = () => {
    this.setState({ success: false })
    this.goToScreen('Node', { refresh: Date.now() })
  }

  private declineResume = () => {
    this.declined = this.state.missingSetup
    this.setState({ missingSetup: undefined })
  }

  private resume = () => {
    const verifyProductCode = this.state.missingSetup
    this.setState({ missingSetup: undefined })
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
    const { step, scanned } = this.state
    if (step === 0) return <PlugInNode onNext={this.nextScreen} goToScreen={this.goToScreen} />
    if (step === 1 || !scanned) return <ScanQRCode onNext={this.scanQrCodeComplete} />
    if (step === 2) return <TurnOffCellular onNext={this.nextScreen} />
    if (step === 3) return <WaitForHotspot onNext={this.nextScreen} />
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
