/*
 * Chooses between failure, loading and the deposit page from the props that
 * `enhanceShieldGenQRCode` supplies, and lays the coin hint over whichever is shown. `Deposit`
 * holds the chosen QIV network and turns it into the fees that `ShieldDetails` prints. Only the
 * fees follow that choice: address and minimum come from `data` on either network.
 */
import { useState } from 'react'
import View from '@/components/core/View'
import LoadingSheet from '@/components/layout/LoadingSheet'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { QIV_ID } from '@/constants/tokenIds'
import { useAppSelector } from '@/utils/store/state'
import { shieldDataBscSelector } from '../state/shieldSlice'
import { styled } from './addressStyles'
import { enhanceShieldGenQRCode } from './enhanceShieldGenQRCode'
import NetworkOptions, { type Network } from './NetworkOptions'
import RightCoinHint from './RightCoinHint'
import ShieldDetails from './ShieldDetails'
import ShieldFailure from './ShieldFailure'
import type { ShieldProps } from './withShield'

// The coin is the one that the screen was opened with. The store's selected coin follows only a second later.
const Deposit = ({ tokenShield, tokenSymbol, data }: ShieldProps) => {
  // Starts as ETH on each mount, so loading the address anew forgets an earlier choice of BSC.
  const [network, setNetwork] = useState<Network>('ETH')
  const bscFees = useAppSelector(shieldDataBscSelector)
  return (
    <ScrollViewBorder paddingBottom contentContainerStyle={styled.page}>
      {tokenShield.tokenId === QIV_ID && <NetworkOptions coin={tokenShield} selected={network} onSelect={setNetwork} />}
      <ShieldDetails
        coin={tokenShield}
        symbol={tokenSymbol}
        data={data}
        fees={network === 'BSC' ? bscFees : data}
        network={network}
      />
    </ScrollViewBorder>
  )
}

const Body = (props: ShieldProps) => {
  const { isFetchFailed, isFetching, isPortalCompatible, data, handleShield } = props
  // Checked first: a failure without an address would otherwise look like loading that never ends.
  if (isFetchFailed) return <ShieldFailure isPortalCompatible={isPortalCompatible} onRetry={handleShield} />
  return isFetching || !data.address ? <LoadingSheet /> : <Deposit {...props} />
}

/** Where to send a coin of another chain so that it arrives shielded. */
const ShieldGenQRCodeScreen = (props: ShieldProps) => (
  <View fullFlex>
    <Body {...props} />
    <RightCoinHint />
  </View>
)

export default enhanceShieldGenQRCode(ShieldGenQRCodeScreen)
