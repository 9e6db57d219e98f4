/*
 * Draws the top of the Assets screen: the total, a button for adding coins, the notice about
 * unread balances and the button that leads to shielding. The total and its two flags are read
 * from the store as deferred values in one component, so they change in the same draw. Whether
 * balances are hidden is read once at the top and passed down.
 */
import { memo, useDeferredValue } from 'react'
import { View } from 'react-native'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import AddCoinIcon from '@/components/icons/AddCoinIcon'
import Row from '@/components/layout/Row'
import { CONSTANT_APP } from '@/constants/app'
import { QIV } from '@/constants/coins'
import { routeNames } from '@/constants/routeNames'
import { hideWalletBalanceSelector } from '@/screens/settings/state/settingSlice'
import { useFeatureConfig } from '@/screens/shell/components/feature-switches/useFeatureConfig'
import { actionToggleGuide, shieldStorageSelector } from '@/screens/shield/state/shieldSlice'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { UNKNOWN } from '@/utils/numbers/formatUtils'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import Amount from '../components/Amount'
import { isLoadingBalancesSelector, isTotalUnknownSelector } from '../state/balanceReads'
import { totalShieldedTokensSelector } from '../state/coinLists'
import { groupButtonStyled, styledBalance } from './assetsStyles'
import BalanceFailure from './BalanceFailure'

const AddCoinButton = () => {
  const { navigate } = useNavigation()
  return (
    <TouchableOpacity accessibilityLabel="Add a coin" hitSlop={12} onPress={() => navigate(routeNames.FollowToken)}>
      <AddCoinIcon />
    </TouchableOpacity>
  )
}

const ShieldedBalance = ({ hideBalance }: { hideBalance: boolean }) => {
  // As the rows are, and so together with them: a new total over old balances would look wrong.
  const total = useDeferredValue(useAppSelector(totalShieldedTokensSelector))
  // Deferred like the total: a flag that ran ahead could end the spinner while the old sum is
  // still drawn.
  const isLoading = useDeferredValue(useAppSelector(isLoadingBalancesSelector))
  // `total || 0` below turns a missing total into 0, so this flag is what keeps an incomplete sum
  // from being shown as a figure.
  const isIncomplete = useDeferredValue(useAppSelector(isTotalUnknownSelector))
  // UNKNOWN is the last resort: while loading, `Amount` shows that it is getting the balance, and
  // with hidden balances it does the hiding, so the dash doesn't give away that the total is
  // incomplete.
  return (
    <>
      <Row spaceBetween centerVertical>
        <Text style={styledBalance.title}>Shielded balance</Text>
        <AddCoinButton />
      </Row>
      <View style={styledBalance.figure} testID="shielded-balance">
        {isIncomplete && !isLoading && !hideBalance ? (
          <Text style={styledBalance.amount}>{UNKNOWN}</Text>
        ) : (
          <Amount
            amount={total || 0}
            shadeDecimals={QIV.shadeDecimals}
            size="large"
            showSymbol={false}
            hasShadeSymbol
            fromBalance
            isGettingBalance={isLoading}
            hideBalance={hideBalance}
            containerStyle={styledBalance.line}
            customStyle={styledBalance.amount}
            styleShadeSymbol={styledBalance.amount}
          />
        )}
      </View>
    </>
  )
}

const ShieldButton = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const { guide } = useAppSelector(shieldStorageSelector)
  // The handler runs only with the feature on; otherwise a press shows the configured message, and
  // neither the route nor the guide flag changes. The flag is toggled only while it is unset,
  // since a toggle on each press would switch it back.
  const [onPress] = useFeatureConfig(CONSTANT_APP.DISABLED.SHIELD, () => {
    navigate(routeNames.Shield)
    if (!guide) dispatch(actionToggleGuide())
  })
  return <BtnPrimary title="Shield a coin" wrapperStyle={groupButtonStyled.shield} onPress={onPress} />
}

const AssetsHeader = () => (
  <View style={styledBalance.header}>
    <ShieldedBalance hideBalance={useAppSelector(hideWalletBalanceSelector)} />
    <BalanceFailure />
    <ShieldButton />
  </View>
)

/**
 * It takes no props, so a redraw of the screen doesn't reach it; only its own store values do.
 */
export default memo(AssetsHeader)
