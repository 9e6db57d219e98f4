import { useCallback, useEffect, useLayoutEffect, useState, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { setSelectedPrivacy } from '@/screens/coins/state/selectedPrivacySlice'
import { actionAddFollowToken } from '@/screens/coins/state/tokenActions'
import type { AccountProps } from '@/screens/wallet/components/withAccount'
import { inBackground } from '@/utils/async/inBackground'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionFetchDeposit } from '../state/actionFetchDeposit'
import { openShield } from '../state/shieldOpening'
import { shieldSelector, type ShieldData, type ShieldState } from '../state/shieldSlice'
import WalletConnectProvider from '../wallet-connect/WalletConnectProvider'
import { wcProviderOptionals } from '../wallet-connect/wcProviderOptionals'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    ShieldGenQRCode: { tokenShield: MaybeCoin }
  }
}

export interface ShieldProps extends Omit<ShieldState, 'databsc' | 'storage'> {
  tokenId?: string
  tokenSymbol: string
  /** The coin to shield, under both of its names. */
  tokenShield: MaybeCoin
  selectedPrivacy: MaybeCoin
  decentralized: ShieldData['decentralized']
  /** Starts loading the deposit address; the slice tells how that goes. */
  handleShield: () => void
}

const NO_COIN: MaybeCoin = {}
const SELECT_AFTER = 1000

/** Gives a screen the coin of its parameter `tokenShield`, and that coin's deposit address for the default account. */
export const withShield = (Screen: ComponentType<ShieldProps>) => {
  const Opening = ({ coin }: { coin: MaybeCoin }) => {
    const dispatch = useAppDispatch()
    const { isFocused } = useNavigation()
    const { databsc: _databsc, storage: _storage, ...shield } = useAppSelector(shieldSelector)
    const { tokenId } = coin

    // Nothing is drawn or fetched before the slice is this opening's: it may still hold the last one's address.
    const [isOpen, setOpen] = useState(false)
    useLayoutEffect(() => {
      setOpen(true)
      return dispatch(openShield())
    }, [dispatch])

    useEffect(() => {
      if (!tokenId) return
      // Not cancelled: who leaves at once may still deposit, and must find the coin in the list.
      setTimeout(() => {
        // From under another screen this would swap the coin that the user is looking at, or is about to send.
        if (isFocused()) dispatch(setSelectedPrivacy(tokenId))
        inBackground(dispatch(actionAddFollowToken(tokenId)))
      }, SELECT_AFTER)
    }, [dispatch, isFocused, tokenId])

    // The slice is busy only once the portal has said which road the coin takes, and that can take seconds.
    const [isAsking, setAsking] = useState(false)
    const handleShield = useCallback(() => {
      setAsking(true)
      inBackground(dispatch(actionFetchDeposit(coin)).finally(() => setAsking(false)))
    }, [dispatch, coin])

    if (!isOpen) return null
    return (
      <WalletConnectProvider {...wcProviderOptionals}>
        <HocWrapper>
          <Screen
            {...shield}
            isFetching={shield.isFetching || isAsking}
            tokenId={tokenId}
            tokenSymbol={coin.externalSymbol || coin.symbol || ''}
            tokenShield={coin}
            selectedPrivacy={coin}
            decentralized={shield.data.decentralized}
            handleShield={handleShield}
          />
        </HocWrapper>
      </WalletConnectProvider>
    )
  }

  const ScreenWithShield = ({ account }: AccountProps) => {
    const given = useParam('ShieldGenQRCode', 'tokenShield')
    const coin = given?.tokenId ? given : NO_COIN
    // A push message can bring another coin or account to the open screen: it starts anew then.
    return <Opening key={`${coin.tokenId} ${account.PaymentAddress}`} coin={coin} />
  }
  return ScreenWithShield
}
