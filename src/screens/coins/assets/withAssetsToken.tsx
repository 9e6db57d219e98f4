import { createContext, useDeferredValue, useMemo, type ComponentType } from 'react'
import type { GestureResponderEvent, StyleProp, ViewStyle } from 'react-native'
import HocWrapper from '@/components/core/HocWrapper'
import { createSelector } from '@/utils/store/createSelector'
import { useAppSelector } from '@/utils/store/state'
import { isGettingBalance } from '../state/coinLists'
import { getPrivacyDataByTokenID, type MaybeCoin } from '../state/coinLookup'

interface CallerProps {
  tokenId: string
  style?: StyleProp<ViewStyle>
  /** Gets the id, like `handleRemoveToken`, so that one function serves all rows and they stay as they are drawn. */
  onPress?: (tokenId: string, press: GestureResponderEvent) => void
  handleRemoveToken?: (tokenId: string) => void
  swipable?: boolean
  showGettingBalance?: boolean
}

export interface AssetsTokenProps extends CallerProps, Omit<MaybeCoin, 'tokenId'> {
  symbol: string
  isGettingBalance: boolean
  /** Its amount of 0 is no balance that the chain has told. */
  isUnknown: boolean
}

/** What stays as it is when a balance or price changes. */
export type CoinRowProps = CallerProps & Pick<AssetsTokenProps, 'symbol' | 'name' | 'iconUrl'>

/** For what does change: with a new balance only its readers are drawn again. */
export const TokenContext = createContext({} as { tokenProps: AssetsTokenProps })

const loadingIdsSelector = createSelector([isGettingBalance], ids => new Set(ids))

/** Fills a row of the Assets screen with the coin of its `tokenId`. */
export const withAssetsToken = (Row: ComponentType<CoinRowProps>) => {
  const RowOfToken = (props: CallerProps) => {
    const { tokenId } = props
    const coin = useAppSelector(state => getPrivacyDataByTokenID(state)(tokenId))
    const isLoading = useAppSelector(state => loadingIdsSelector(state).has(tokenId))
    const isUnknown = !!coin.isBalanceUnknown || !!coin.isUnread
    const context = useMemo(() => {
      const symbol = coin.symbol || coin.externalSymbol || ''
      return { tokenProps: { ...props, ...coin, tokenId, symbol, isGettingBalance: isLoading, isUnknown } }
    }, [props, coin, tokenId, isLoading, isUnknown])
    // A refresh changes all rows at once. Drawn in one piece they would hold the script thread for too long.
    const drawn = useDeferredValue(context)
    const { symbol, name, iconUrl } = drawn.tokenProps
    if (!tokenId) return null
    return (
      <HocWrapper>
        <TokenContext value={drawn}>
          <Row {...props} symbol={symbol} name={name} iconUrl={iconUrl} />
        </TokenContext>
      </HocWrapper>
    )
  }
  return RowOfToken
}
