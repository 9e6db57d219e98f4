/*
 * Holds the exchange choice, the slippage tolerance and the trading fee. Each input reads its
 * value and limits from the store and turns them into field rules. A change goes back as an
 * action: a new exchange or fee coin at once, the tolerance when its edit ends. The panel stays
 * mounted when closed, so its fields keep their rules registered with the form.
 */
import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import RFBaseInput from '@/components/form/RFBaseInput'
import RFSelectFeeInput from '@/components/form/RFSelectFeeInput'
import type { FeeChoice } from '@/components/form/SelectFee'
import Field from '@/components/form/state/Field'
import { validator } from '@/components/form/validator'
import { actionToggleModal } from '@/components/global-modal/modalSlice'
import { ExHandler } from '@/errors/ExHandler'
import { isWholeOnly } from '@/screens/coins/models/isWholeOnly'
import { FONT } from '@/theme/font'
import { inBackground } from '@/utils/async/inBackground'
import { useAppDispatch, useAppSelector, type RootState } from '@/utils/store/state'
import { shortfallText } from '../../models/coinTexts'
import {
  actionHandleInjectEstDataForPancake,
  actionHandleInjectEstDataForShadeDex,
  actionSwitchPlatform,
} from '../../state/swap/fillActions'
import { formConfigs } from '../../state/swap/swapConstants'
import {
  feetokenDataSelector,
  feeTypesSelector,
  sellInputTokenSelector,
  slippagetoleranceSelector,
  swapInfoSelector,
} from '../../state/swap/swapFormSelectors'
import {
  isPrivacyAppSelector,
  platformIdSelectedSelector,
  platformSelectedSelector,
  platformsSupportedSelector,
} from '../../state/swap/swapSelectors'
import { actionSetFeeToken, KEYS_PLATFORMS_SUPPORTED } from '../../state/swap/swapSlice'
import {
  maxAmountValidatorForSlippageTolerance,
  maxFeeValidator,
  minFeeValidator,
} from '../../state/swap/swapValidators'
import HookGroup from '../Hook'
import SelectOptionInput from '../select-option/SelectOptionInput'
import SelectOptionModal from '../select-option/SelectOptionModal'
import type { SlippageEdit } from './useSlippageEdit'

/**
 * With display none the panel takes no space but its components stay mounted, unlike rendering
 * null.
 */
const styles = StyleSheet.create({
  hidden: { display: 'none' },
  group: { marginBottom: 24 },
  percent: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium },
})

/**
 * Slippage and fee share the lock that the amount fields use, so they become read-only together.
 */
const useEditable = () => useAppSelector(state => swapInfoSelector(state).editableInput)

const PlatformInput = () => {
  const dispatch = useAppDispatch()
  const platforms = useAppSelector(platformsSupportedSelector)
  const selected = useAppSelector(platformSelectedSelector)
  // Adds a press handler to each platform and rebuilds the list only when the platforms change.
  const options = useMemo(
    () =>
      platforms.map(platform => ({
        ...platform,
        onPressItem: () => {
          // A press on the exchange already in use changes nothing and leaves the list open.
          if (platform.isSelected) return
          // The switch runs in the background, so the list goes away at once instead of waiting
          // for it.
          inBackground(dispatch(actionSwitchPlatform(platform.id)))
          dispatch(actionToggleModal())
        },
      })),
    [dispatch, platforms],
  )
  const openList = () => {
    // With one exchange or none there is nothing to choose, so the press opens no list.
    if (options.length < 2) return
    const data = <SelectOptionModal options={options} />
    dispatch(actionToggleModal({ visible: true, shouldCloseModalWhenTapOverlay: true, data }))
  }
  return <SelectOptionInput options={options} actived={selected} isSelectItem={false} onPressItem={openList} />
}

const SlippageInput = ({ edit }: { edit: SlippageEdit }) => {
  // Judges the tolerance held in the form and selects only the resulting message, so typing
  // redraws this input when the verdict changes.
  const tooHigh = useAppSelector(state => maxAmountValidatorForSlippageTolerance(slippagetoleranceSelector(state)))
  // The general number rules come before the upper limit. The array changes with the message,
  // which lets the field take up the new verdict.
  const rules = useMemo(() => [...validator.combinedNumber, () => tooHigh], [tooHigh])
  return (
    <Field
      name={formConfigs.slippagetolerance}
      component={RFBaseInput}
      accessibilityLabel="Slippage tolerance"
      keyboardType="decimal-pad"
      placeholder="0"
      numberOfLines={1}
      rightCustom={<Text style={styles.percent}>%</Text>}
      editableInput={useEditable()}
      validate={rules}
      onChange={edit.begin}
      onBlur={edit.end}
    />
  )
}

/**
 * Gives the message for the fee field, or something falsy if the fee will do. It depends on the
 * amount sold as well as on the fee, since both may draw on the same coin; a change in the sell
 * field can therefore make an untouched fee invalid.
 */
const feeProblemSelector = (state: RootState) => {
  const [info, fee, sell] = [swapInfoSelector(state), feetokenDataSelector(state), sellInputTokenSelector(state)]
  const shortfall = maxFeeValidator({
    originalAmount: sell.originalAmount,
    availableOriginalAmount: sell.availableOriginalAmount,
    selltoken: sell.tokenId,
    feetoken: fee.feetoken,
    origininalFeeAmount: fee.origininalFeeAmount,
    networkfee: info.networkfee,
    qivBalance: info.accountBalance,
    isFetching: info.isFetching,
  })
  // A fee below the minimum is reported first, and the shortfall only if that check passes. The
  // shortfall is worded for the fee coin, not for the coin being sold.
  return minFeeValidator(fee, info.isFetching) || (shortfall && shortfallText(fee, shortfall))
}

const FeeInput = () => {
  const dispatch = useAppDispatch()
  const types = useAppSelector(feeTypesSelector)
  const isPancake = useAppSelector(platformIdSelectedSelector) === KEYS_PLATFORMS_SUPPORTED.pancake
  // Follows the coin that pays the fee: one that cannot be divided gets the whole-number rules, so
  // changing the fee coin can change the rules too.
  const isWhole = useAppSelector(state => isWholeOnly(feetokenDataSelector(state)))
  const problem = useAppSelector(feeProblemSelector)
  const rules = useMemo(
    () => [...(isWhole ? validator.combinedNanoAmount : validator.combinedAmount), () => problem],
    [isWhole, problem],
  )
  // The new coin is stored before the estimate is filled in again, so the fill works from the new
  // choice. Any exchange other than pancake takes the ShadeDex path. Failures end here as a toast,
  // which is why the caller can drop the promise.
  const payWith = async ({ tokenId }: FeeChoice) => {
    try {
      dispatch(actionSetFeeToken(tokenId))
      await dispatch(isPancake ? actionHandleInjectEstDataForPancake() : actionHandleInjectEstDataForShadeDex())
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
  }
  return (
    <Field
      name={formConfigs.feetoken}
      component={RFSelectFeeInput}
      accessibilityLabel="Trading fee"
      placeholder="0"
      types={types}
      onChangeTypeFee={choice => void payWith(choice)}
      editableInput={useEditable()}
      validate={rules}
    />
  )
}

/**
 * The edit handle comes from the screen, because the swap button must be able to end the same edit
 * that the tolerance field began.
 */
interface SwapProTabProps {
  visible: boolean
  slippageEdit: SlippageEdit
}

/** The advanced settings. Hidden, never taken away: a closed panel's checks must still stop a swap. */
const SwapProTab = ({ visible, slippageEdit }: SwapProTabProps) => {
  // The private app leaves out the choice of exchange altogether, while slippage and fee stay in
  // both cases.
  const isPrivacyApp = useAppSelector(isPrivacyAppSelector)
  return (
    <View testID="swap-advanced" style={!visible && styles.hidden}>
      {!isPrivacyApp && <HookGroup title="Switch exchanges" containerStyle={styles.group} hooks={<PlatformInput />} />}
      <HookGroup
        title="Slippage tolerance"
        containerStyle={styles.group}
        hooks={<SlippageInput edit={slippageEdit} />}
      />
      <HookGroup title="Trading fee" containerStyle={styles.group} hooks={<FeeInput />} />
    </View>
  )
}

export default SwapProTab
