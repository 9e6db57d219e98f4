/*
 * Builds the wrapper that feeds a shield list screen. Props flow from the outside in:
 * `withTokenSelect` passes down `allTokens` and `isTokenSelectable`, the handlers' layer turns
 * them into `availableTokens` and two callbacks, and `withTokenVerified` sits between that layer
 * and the screen.
 */
import { useCallback, useMemo, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { withLayout_2 } from '@/components/layout/withLayout'
import { routeNames } from '@/constants/routeNames'
import { withAwaitedCoins } from '@/screens/coins/components/withAwaitedCoins'
import { withTokenSelect, type TokenSelectProps } from '@/screens/coins/components/withTokenSelect'
import { withTokenVerified, type TokenVerifiedProps } from '@/screens/coins/components/withTokenVerified'
import { getPrivacyDataByTokenID, type CoinView, type MaybeCoin } from '@/screens/coins/state/coinLookup'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'

interface ShieldHandlers {
  handleWhyShield: () => void
  handleShield: (coin: MaybeCoin) => void
}

export type ShieldListProps = ShieldHandlers & TokenVerifiedProps

/**
 * A missing flag counts as false. As a type guard it also narrows the filtered array to
 * `CoinView[]`.
 */
const isDeposable = (coin: MaybeCoin): coin is CoinView => !!coin.isDeposable

const withShieldHandlers = (Screen: ComponentType<ShieldHandlers & { availableTokens: readonly CoinView[] }>) => {
  const ScreenWithHandlers = ({ allTokens, isTokenSelectable }: TokenSelectProps) => {
    const { navigate } = useNavigation()
    const find = useAppSelector(getPrivacyDataByTokenID)
    // Looks each token up again by id, because the flag is read from the store's view of the coin,
    // not from the entry in `allTokens`.
    const availableTokens = useMemo(
      () => allTokens.map(({ tokenId }) => find(tokenId)).filter(isDeposable),
      [allTokens, find],
    )

    const handleShield = useCallback(
      (tokenShield: MaybeCoin) => {
        // An exception from the check or from the navigation is logged and goes no further, so the
        // user stays on the list.
        try {
          if (isTokenSelectable(tokenShield.tokenId)) navigate(routeNames.ShieldGenQRCode, { tokenShield })
        } catch (error) {
          console.debug('SHIELD ERROR', error)
        }
      },
      [isTokenSelectable, navigate],
    )

    return (
      <HocWrapper>
        <Screen
          availableTokens={availableTokens}
          handleShield={handleShield}
          handleWhyShield={() => navigate(routeNames.WhyShield)}
        />
      </HocWrapper>
    )
  }
  return ScreenWithHandlers
}

/**
 * The nesting order matters: the handlers' layer has to stay inside `withTokenSelect`, whose props
 * it reads, and outside `withTokenVerified`, which takes its `availableTokens`.
 */
export const enhanceShield = (Screen: ComponentType<ShieldListProps>) =>
  withAwaitedCoins(withLayout_2(withTokenSelect(withShieldHandlers(withTokenVerified(Screen)))))
