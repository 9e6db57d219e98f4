import { memo, useCallback, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { useAppSelector } from '@/utils/store/state'
import { isGettingBalance } from '../state/coinLists'
import { getPrivacyDataByTokenID, type MaybeCoin } from '../state/coinLookup'

/** What a row gets of its coin. */
export interface TokenProps extends MaybeCoin {
  isGettingBalance?: boolean
}

/**
 * Lets a row be used by a token id alone: the coin's record fills its props and wins over the caller's of the same
 * name. It is drawn again only when this coin changes.
 */
export const withTokenProps = <Props extends TokenProps>(Row: ComponentType<Props>) => {
  const RowOfToken = (props: Omit<Props, keyof TokenProps> & { tokenId?: string }) => {
    const { tokenId } = props
    const coin = useAppSelector(useCallback(state => getPrivacyDataByTokenID(state)(tokenId), [tokenId]))
    const isLoading = useAppSelector(state => !!tokenId && isGettingBalance(state).includes(tokenId))
    if (!tokenId || !coin.tokenId) return null
    const merged = {
      ...props,
      ...coin,
      isGettingBalance: isLoading,
      symbol: coin.externalSymbol || coin.symbol || '',
    } as unknown as Props
    return (
      <HocWrapper>
        <Row {...merged} />
      </HocWrapper>
    )
  }
  return memo(RowOfToken)
}
