import isString from 'lodash/isString'
import pickBy from 'lodash/pickBy'
import { useEffect, useState, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { routeNames } from '@/constants/routeNames'
import { inBackground } from '@/utils/async/inBackground'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import { getTokenInfo } from '../api/tokenApi'
import { selectedPrivacy } from '../state/coinLookup'
import { coinFacts, type CoinFact, type OwnerInfo } from './coinFacts'

export interface CoinInfoProps {
  infosFactories: readonly CoinFact[]
  tokenId: string
  isVerified: boolean
  /** Nothing is known of the coin but its id. */
  isUnread: boolean
  handlePressVerifiedInfo: () => void
}

/**
 * Nothing until the service has answered for this very coin. Most coins have no owner, so a failure is no news; it is
 * asked again once the coin's record has come.
 */
const useOwnerInfo = (tokenId: string, isUnread: boolean): OwnerInfo | undefined => {
  const [answer, setAnswer] = useState<{ tokenId: string; info: OwnerInfo }>()
  useEffect(() => {
    if (!tokenId) return
    let isCurrent = true
    inBackground(
      getTokenInfo({ tokenId }).then(info => isCurrent && setAnswer({ tokenId, info: pickBy(info, isString) })),
    )
    return () => {
      isCurrent = false
    }
  }, [tokenId, isUnread])
  return answer?.tokenId === tokenId ? answer.info : undefined
}

/** Gives a view the facts of the selected coin. */
export const enhanceCoinInfo = (Screen: ComponentType<CoinInfoProps>) => {
  const ScreenWithCoinInfo = () => {
    const { navigate } = useNavigation()
    const coin = useAppSelector(selectedPrivacy)
    const { tokenId = '', isVerified = false, isUnread = false } = coin
    const info = useOwnerInfo(tokenId, isUnread)
    return (
      <HocWrapper>
        <Screen
          infosFactories={coinFacts(coin, info)}
          tokenId={tokenId}
          isVerified={isVerified}
          isUnread={isUnread}
          handlePressVerifiedInfo={() => navigate(routeNames.CoinInfoVerify)}
        />
      </HocWrapper>
    )
  }
  return ScreenWithCoinInfo
}
