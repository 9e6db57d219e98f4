/*
 * Draws the strip beside the fee from the fee data in the store: one chip for each unit that can
 * pay, with a fast button before them for some unshields. Presses go back to the store as a choice
 * of unit or level, and the strip then renders from the recalculated data.
 */
import { useLayoutEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import BtnFast from '@/components/buttons/BtnFast'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { GENERAL } from '@/constants/testIds'
import { FONT } from '@/theme/font'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { generateTestId } from '@/utils/text/generateTestId'
import { hasFastLevel } from '../../models/fee'
import type { FeeType } from '../../models/feeTypes'
import { feeDataSelector } from '../../state/fee/feeSelectors'
import { actionChooseFeeLevel, actionChooseFeeUnit } from '../../state/fee/networkFee'

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 },
  symbol: { fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.medium },
})

/**
 * `hasFastLevel` looks at the chosen unit too, so a change of unit can remove this button and
 * bring it back later. A button that comes back has lost its own picture of the level, which is
 * why the stored level is reset on mount.
 */
const FastButton = () => {
  const dispatch = useAppDispatch()
  // The button starts off each time it is shown, and the charge follows the picture.
  useLayoutEffect(() => {
    // Reads the level when the effect runs, without subscribing to it, and dispatches only if fast
    // was left on, so an ordinary mount recalculates nothing.
    dispatch((_, getState) => {
      if (feeDataSelector(getState()).fast2x) dispatch(actionChooseFeeLevel(false))
    })
  }, [dispatch])
  return <BtnFast hitSlop={10} onPress={isFast => dispatch(actionChooseFeeLevel(isFast))} />
}

/**
 * An entry without a token ID draws nothing, since a press would have no unit to choose.
 */
const FeeUnitChip = ({ tokenId, symbol, isActive }: FeeType & { isActive: boolean }) => {
  const dispatch = useAppDispatch()
  if (!tokenId) return null
  return (
    <TouchableOpacity
      accessibilityRole="radio"
      aria-checked={isActive}
      onPress={() => dispatch(actionChooseFeeUnit(tokenId))}
      {...generateTestId(GENERAL.SELECTED_NETWORK_FEE_UNIT)}
    >
      <Text style={styles.symbol}>{symbol}</Text>
    </TouchableOpacity>
  )
}

/** The units in which the fee can be paid, after the fast button where the bridge has a fast level. */
const FeeUnitChips = () => {
  const { types, actived, isUnShield, userFees, isUsedQIVFee } = useAppSelector(feeDataSelector)
  if (types.length === 0) return null
  return (
    <View style={styles.strip}>
      {isUnShield && hasFastLevel(userFees, isUsedQIVFee) && <FastButton />}
      {types.map(type => (
        <FeeUnitChip key={type.tokenId} {...type} isActive={type.tokenId === actived} />
      ))}
    </View>
  )
}

export default FeeUnitChips
