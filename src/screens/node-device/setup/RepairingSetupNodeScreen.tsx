import BaseScreen from '@/screens/node/components/BaseScreen'
import { withNavigation } from '@/screens/node/components/withNavigation'
import BackUpAccountModal from './BackUpAccountModal'
import RepairingSetupWifi from './RepairingSetupWifi'
import SetupFrame from './SetupFrame'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    RepairingSetupNode: { isRepairing?: boolean; verifyProductCode?: string }
  }
}

/** Finishes a setup that stopped after the device got its Wi-Fi. */
class RepairingSetupNodeScreen extends BaseScreen<object, { success: boolean }> {
  override state = { success: false }

  handleSetupComplete = () => this.setState({ success: true })

  handleFinish = () => {
    this.setState({ success: false })
    this.goToScreen('Node', { refresh: Date.now() })
  }

  override render() {
    const { isRepairing, verifyProductCode: code } = this.props.route?.params ?? {}
    return (
      <SetupFrame title="Continue setup">
        <BackUpAccountModal visible={this.state.success} onClose={this.handleFinish} />
        <RepairingSetupWifi
          // A push message brings texts alone, and must not name the device that gets the node's keychain.
          verifyProductCode={isRepairing === true && typeof code === 'string' ? code : ''}
          onNext={this.handleSetupComplete}
        />
      </SetupFrame>
    )
  }
}

export default withNavigation(RepairingSetupNodeScreen)
