/*
 * Adds a device by a code that is scanned or typed. Each change of the field clears the device
 * found before and starts a pause, after which the code is looked up; the Add button works only
 * once a device was found. The counter `changes` ties the steps together: a lookup remembers its
 * value at the start and may touch the screen only while it is unchanged.
 */
import debounce from 'lodash/debounce'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import InputQRField from '@/components/form/InputQRField'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import LoadingModal from '@/components/modals/LoadingModal'
import { ExHandler } from '@/errors/ExHandler'
import BaseScreen, { type LoadingState } from '../components/BaseScreen'
import { withNavigation } from '../components/withNavigation'
import { linkDevice, lookUpDevice, type NodeInfo } from '../state/addNodes'
import { addStyles } from './addStyles'

/**
 * In milliseconds, counted from the last change of the field.
 */
const TYPING_PAUSE = 2000

interface State extends LoadingState {
  qrCode: string
  /** Always that of the code in the field. */
  nodeInfo: NodeInfo | null
}

/** Adds a device that was set up before, by its QR code alone. */
class LinkDeviceScreen extends BaseScreen<object, State> {
  override state: State = { loading: false, qrCode: '', nodeInfo: null }
  /** Counts the changes of the code, so that an answer for an earlier one is dropped. */
  private changes = 0

  override componentWillUnmount() {
    super.componentWillUnmount()
    // Makes a running lookup stale, so it won't set state after the unmount; the `cancel` below
    // stops one that still waits.
    this.changes += 1
    this.lookUpLater.cancel()
  }

  private lookUp = async (qrCode: string) => {
    if (!qrCode) return
    // If a lookup starts at 3 and the user types on, the counter becomes 4, and the answer or
    // error for 3 is dropped.
    const { changes } = this
    this.Loading = true
    try {
      const nodeInfo = await lookUpDevice(qrCode)
      if (changes === this.changes) this.setState({ nodeInfo })
    } catch (error) {
      if (changes === this.changes) new ExHandler(error).showErrorToast(true)
    }
    // A stale lookup must leave the spinner alone, as it may belong to a newer one by now.
    if (changes === this.changes) this.Loading = false
  }

  /**
   * Each call restarts the pause: changes at 0 and 1500 ms lead to one lookup, at 3500 ms, with
   * the later code.
   */
  private lookUpLater = debounce((qrCode: string) => void this.lookUp(qrCode), TYPING_PAUSE)

  private onChange = (qrCode: string) => {
    this.changes += 1
    // Disables Add at once, so an old device can't be linked under a new code, and ends the
    // spinner of a lookup that has just become stale.
    this.setState({ qrCode, nodeInfo: null, loading: false })
    this.lookUpLater(qrCode)
  }

  private onAdd = async () => {
    const { nodeInfo } = this.state
    if (!nodeInfo) return
    this.Loading = true
    try {
      await linkDevice(nodeInfo)
      this.goToScreen('Node', { refresh: Date.now() })
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
    // Reached after a failure too, because the `catch` above doesn't throw again.
    this.Loading = false
  }

  override render() {
    const { qrCode, nodeInfo } = this.state
    return (
      <>
        <Header title="Add existing Node" />
        <ScrollViewBorder keyboardShouldPersistTaps="handled">
          <InputQRField
            label="QR Code"
            placeholder="Scan Node QR code"
            noMarginTop
            input={{ value: qrCode, onChange: this.onChange }}
          />
          <RoundCornerButton title="Add" style={addStyles.button} disabled={!nodeInfo} onPress={this.onAdd} />
        </ScrollViewBorder>
        <LoadingModal loading={this.isLoading} />
      </>
    )
  }
}

export default withLayout_2(withNavigation(LinkDeviceScreen))
