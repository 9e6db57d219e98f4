import { createContext, type ComponentType } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import HocWrapper from '@/components/core/HocWrapper'
import { useAppSelector } from '@/utils/store/state'
import { unknownBalancesSelector } from '../state/balanceReads'
import { isGettingBalance } from '../state/coinLists'
import { getPrivacyDataByTokenID, type MaybeCoin } from '../state/coinLookup'

interface CallerProps {
  tokenId: string
  style?: StyleProp<ViewStyle>
  /** Gets the id, like `handleRemoveToken`, so that one function serves all rows and they stay as they are drawn. */
  onPress?: (tokenId: string) => void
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

export const TokenContext = createContext<{ tokenProps?: AssetsTokenProps }>({})

/** Fills a row of the Assets screen with the coin of its `tokenId`. */
export const withAssetsToken = (Row: ComponentType<AssetsTokenProps>) => {
  const RowOfToken = (props: CallerProps) => {
    const { tokenId } = props
    const coin = useAppSelector(state => getPrivacyDataByTokenID(state)(tokenId))
    const isLoading = useAppSelector(state => isGettingBalance(state).includes(tokenId))
    const isUnknown = useAppSelector(state => unknownBalancesSelector(state).has(tokenId)) || !!coin.isUnread
    if (!tokenId) return null
    const symbol = coin.symbol || coin.externalSymbol || ''
    const tokenProps = { ...props, ...coin, tokenId, symbol, isGettingBalance: isLoading, isUnknown }
    return (
      <HocWrapper>
        <TokenContext value={{ tokenProps }}>
          <Row {...tokenProps} />
        </TokenContext>
      </HocWrapper>
    )
  }
  return RowOfToken
}
