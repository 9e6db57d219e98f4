/*
 * Takes an address from the user, hands it to `addVirtualNode` and, if that succeeds, goes to the
 * `Node` screen. `BaseScreen` supplies the loading flag and the navigation helper that the class
 * uses. The store's dispatch comes in as a prop from a small function component, since a class
 * can't call hooks.
 */
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import { onClickView } from '@/components/common/ViewUtil'
import Header from '@/components/header/Header'
import TextInput from '@/components/inputs/TextInput'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import LoadingModal from '@/components/modals/LoadingModal'
import { ExHandler } from '@/errors/ExHandler'
import { useAppDispatch, type Dispatch } from '@/utils/store/state'
import BaseScreen from '../components/BaseScreen'
import { withNavigation } from '../components/withNavigation'
import { addVirtualNode } from '../state/addNodes'
import { actionClearListNodes } from '../state/nodeSlice'
import { addStyles } from './addStyles'

/** Adds a node that runs on a machine of the user's own, by its address. */
class AddSelfNode extends BaseScreen<{ dispatch: Dispatch }> {
  /**
   * A plain field rather than state: the input keeps its own text, and nothing has to render again
   * before the press reads it.
   */
  private text = ''

  private onAdd = onClickView(async () => {
    this.Loading = true
    try {
      // A falsy result ends the attempt without a message from here; the screen and the typed text
      // stay.
      if (!(await addVirtualNode(this.text))) return
      // Emptied before the navigation, so that the next screen doesn't open on the list from
      // before the addition.
      this.props.dispatch(actionClearListNodes())
      this.goToScreen('Node', { refresh: Date.now() })
    } catch (error) {
      new ExHandler(error, "Can't add virtual node").showErrorToast()
    } finally {
      // Runs on all three ways out: the early return, the success and the error.
      this.Loading = false
    }
  })

  override render() {
    return (
      <>
        <Header title="Node Virtual" />
        <ScrollViewBorder keyboardShouldPersistTaps="handled">
          <TextInput
            label="IP address or domain"
            placeholder="192.168.1.1:9334"
            maxLength={200}
            autoCapitalize="none"
            lineBreakModeIOS="tail"
            clearable
            noMarginTop
            onChangeText={text => (this.text = text)}
          />
          <RoundCornerButton title="Add" style={addStyles.button} onPress={this.onAdd} />
        </ScrollViewBorder>
        <LoadingModal loading={this.isLoading} />
      </>
    )
  }
}

/**
 * Wrapped once, outside the component: a wrapper made during render would be a new type each time,
 * and the screen would remount and lose its text.
 */
const Navigating = withNavigation(AddSelfNode)
const AddSelfNodeScreen = () => <Navigating dispatch={useAppDispatch()} />

export default withLayout_2(AddSelfNodeScreen)
