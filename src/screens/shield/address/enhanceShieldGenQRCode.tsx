/*
 * Wraps an address view into the full shield screen, with header, loading sheet and, for some
 * coins, a choice to be made first. The props come from `withShield`: `handleShield` starts the
 * fetch, and while `isFetching` is set the loading sheet replaces everything below the header.
 * Coins without a choice fetch on mounting; for the rest `isChoicePending` and `selectedTerm`
 * decide between the terms, the wallet screen and the address view.
 */
import { useEffect, useRef, useState, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import Header from '@/components/header/Header'
import LoadingSheet from '@/components/layout/LoadingSheet'
import { withLayout_2 } from '@/components/layout/withLayout'
import { routeNames } from '@/constants/routeNames'
import { QIV_ID } from '@/constants/tokenIds'
import { withWalletAndAccounts } from '@/screens/wallet/components/withWalletAndAccounts'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { TermOfUseShieldScreen } from '../wallet-connect/TermOfUseShieldScreen'
import WalletConnectShieldScreen from '../wallet-connect/WalletConnectShieldScreen'
import CoinHelpButton from './CoinHelpButton'
import { withShield, type ShieldProps } from './withShield'

const OUTSIDE_WALLET = 1

/** A coin of the bridge contracts can come by a deposit address or from a connected wallet: the user chooses first. */
const withShieldChoice = (AddressView: ComponentType<ShieldProps>) => {
  const ShieldChoice = (props: ShieldProps) => {
    const { tokenShield, tokenId, tokenSymbol, isFetching, handleShield } = props
    const { navigate, backTo } = useNavigation()
    const [isChoicePending, setChoicePending] = useState(true)
    const [selectedTerm, setSelectedTerm] = useState<number>()
    const hasChoice = !!tokenShield.isDecentralized && tokenId !== QIV_ID

    // The ref keeps what the first render decided, so a later change of `handleShield` cannot
    // start a second fetch.
    const atOpening = useRef(hasChoice ? undefined : handleShield)
    useEffect(() => atOpening.current?.(), [])

    // Stands before the wallet check because `selectedTerm` is set as soon as an option is picked;
    // the other way round, the wallet screen would open before Next is pressed.
    if (!isFetching && hasChoice && isChoicePending) {
      return (
        <TermOfUseShieldScreen
          {...props}
          selectedTerm={selectedTerm}
          onSelected={setSelectedTerm}
          onNextPress={() => setChoicePending(false)}
        />
      )
    }
    if (!isFetching && selectedTerm === OUTSIDE_WALLET) {
      // Setting the choice to pending again brings back the terms, with the earlier option still
      // selected.
      return <WalletConnectShieldScreen {...props} setShowTerm={setChoicePending} />
    }
    return (
      <HocWrapper>
        <Header
          title={`Shield ${tokenSymbol}`}
          rightHeader={
            <CoinHelpButton tokenId={tokenId} label="Coin info" onOpen={() => navigate(routeNames.CoinInfo)} />
          }
          onGoBack={() => backTo(routeNames.Shield)}
        />
        {isFetching ? <LoadingSheet /> : <AddressView {...props} />}
      </HocWrapper>
    )
  }
  return ShieldChoice
}

/**
 * `withShield` reads the account from its props, so the wrapper that supplies it has to stay
 * outside.
 */
export const enhanceShieldGenQRCode = (AddressView: ComponentType<ShieldProps>) =>
  withWalletAndAccounts<object>(withShield(withLayout_2(withShieldChoice(AddressView))))
