/*
 * Lays out the swap form, its button and the swap history in one scroll view, with the waiting and
 * warning modals drawn beside it. The set-up hook returns startOver, which serves both the pull to
 * refresh and the confirmation flow. One slippageEdit object goes to the form, whose field opens
 * the edit, and its end goes to the confirmation, which closes that edit before it checks
 * anything. A press on the button runs confirm, which either sends the swap or raises the warning
 * answered by accept and cancel.
 */
import { useState } from 'react'
import { StyleSheet, type NativeScrollEvent } from 'react-native'
import ButtonTrade from '@/components/buttons/ButtonTrade'
import KeyboardAwareScrollView from '@/components/core/KeyboardAwareScrollView'
import RefreshControl from '@/components/core/RefreshControl'
import { createForm } from '@/components/form/state/createForm'
import { withLazyRender } from '@/components/layout/withLazyRender'
import LoadingTxModal from '@/components/modals/LoadingTxModal'
import ClearHistoryModal from '@/screens/settings/components/ClearHistoryModal'
import { useAppSelector } from '@/utils/store/state'
import { formConfigs } from '../../state/swap/swapConstants'
import { swapInfoSelector } from '../../state/swap/swapFormSelectors'
import { swapSelector } from '../../state/swap/swapSelectors'
import SwapForm from './SwapForm'
import SwapHistoryTabs from './SwapHistoryTabs'
import { useSlippageEdit } from './useSlippageEdit'
import { useSwapConfirmation } from './useSwapConfirmation'
import { useSwapSetUp, type SwapProps } from './useSwapSetUp'

/**
 * Made once, outside the component: a form created during a render would be a new component type
 * each time, and React would remount its fields.
 */
const Form = createForm(formConfigs.formName, {
  initialValues: { selltoken: '', buytoken: '', slippagetolerance: '', feetoken: '' },
})

/** So many swaps of the history are drawn at first, and so many more whenever its end comes near. */
const PAGE = 20

/**
 * True once less than one screen of content is left below the visible part. With a height of 800
 * and content of 3000, an offset of 1400 gives 1600 < 1600, still false, and 1401 gives true.
 */
const isNearEnd = ({ contentOffset, contentSize, layoutMeasurement: { height } }: NativeScrollEvent) =>
  contentSize.height - contentOffset.y < 2 * height

const styles = StyleSheet.create({ button: { marginTop: 24 } })

/** Swaps one coin for another: the Trade screen's tab, and the whole of the private PancakeSwap screen. */
const Swap = (props: SwapProps) => {
  // One by one: a typed key changes the swap info, and must not draw the whole screen again.
  const refreshing = useAppSelector(state => swapInfoSelector(state).refreshing)
  const swaping = useAppSelector(state => swapInfoSelector(state).swaping)
  const title = useAppSelector(state => swapInfoSelector(state).btnSwapText)
  const startOver = useSwapSetUp(props)
  const slippageEdit = useSlippageEdit()
  const { confirm, isWarning, accept, cancel } = useSwapConfirmation({ endEdit: slippageEdit.end, startOver })
  const swaps = useAppSelector(state => swapSelector(state).swapHistory.data.length)
  // Grows by one page per scroll event near the end and stops once it reaches the number of swaps:
  // with 45 swaps it goes 20, 40, 60, and then 60 < 45 fails.
  const [limit, setLimit] = useState(PAGE)

  return (
    <>
      <KeyboardAwareScrollView
        fullFlex
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => limit < swaps && isNearEnd(nativeEvent) && setLimit(limit + PAGE)}
        refreshControl={<RefreshControl refreshing={refreshing} onRefresh={startOver} />}
      >
        <Form>
          <SwapForm slippageEdit={slippageEdit} />
          <ButtonTrade testID="swap-button" seenFirst title={title} btnStyle={styles.button} onPress={confirm} />
        </Form>
        <SwapHistoryTabs limit={limit} />
      </KeyboardAwareScrollView>
      {swaping && <LoadingTxModal />}
      {isWarning && (
        <ClearHistoryModal
          title="Warning"
          subTitle="Do note that due to trade size, the price of this trade varies significantly from market price."
          acceptStr="Accept"
          onPressAccept={accept}
          onPressCancel={cancel}
        />
      )}
    </>
  )
}

export default withLazyRender(Swap)
