/*
 * Renders a deposit address as a QR code and as copyable text, with the terms that go with it.
 * `ShieldDetails` picks one of three layouts from the flags in `data` and hands its props on
 * whole; the layouts are built from the same few small components. Only the decentralized layout
 * shows the network and the fee. That fee is read from `fees`, not from `data`, so the caller can
 * switch it while the address stays.
 */
import type { PropsWithChildren } from 'react'
import { View } from 'react-native'
import CopiableTextDefault from '@/components/copy-qr/CopiableTextDefault'
import QrCode from '@/components/copy-qr/QrCode'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import Row from '@/components/layout/Row'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { routeNames } from '@/constants/routeNames'
import { QIV_ID } from '@/constants/tokenIds'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { Decimal } from '@/utils/numbers/decimal'
import type { ShieldData, ShieldFees } from '../state/shieldSlice'
import { styled } from './addressStyles'
import CoinHelpButton from './CoinHelpButton'
import type { Network as QivNetwork } from './NetworkOptions'

interface ShieldDetailsProps {
  coin: MaybeCoin
  symbol: string
  data: ShieldData
  fees: ShieldFees
  /** Where QIV is to come from; any other coin has one network. */
  network: QivNetwork
}

const { ETH, BSC_BNB } = CONSTANT_COMMONS.PRIVATE_TOKEN_CURRENCY_TYPE

const Fact = ({ label, children }: PropsWithChildren<{ label: string }>) => (
  <Text style={styled.text}>
    {label}: <Text style={styled.bold}>{children}</Text>
  </Text>
)

/**
 * The key remounts the QR code when the address changes, so no state of the previous address
 * lingers in it.
 */
const Code = ({ address }: { address: string }) => <QrCode key={address} value={address} size={175} />

const Address = ({ address }: { address: string }) => (
  <View testID="shielding-address">
    <CopiableTextDefault key={address} data={address} />
  </View>
)

/**
 * A minimum that is missing or 0 shows nothing. A number goes through `Decimal` because plain
 * conversion would print a small one with an exponent: 1e-7 becomes 0.0000001. Text is shown as it
 * came.
 */
const Minimum = ({ min, symbol, warning }: { min: ShieldData['min']; symbol: string; warning: string }) =>
  !!min && (
    <View>
      <Fact label="Minimum">{`${typeof min === 'number' ? new Decimal(min).toFixed() : min} ${symbol}`}</Fact>
      <Text style={styled.warning}>{warning}</Text>
    </View>
  )

/**
 * Coins whose currency type is ETH or BSC_BNB read `estimateFee`, the others `tokenFee`. The
 * amount is cut, not rounded, to the coin's `shadeDecimals`: 0.0307169 at 5 decimals becomes
 * 0.03071.
 */
const Fee = ({ coin, symbol, fees, network }: ShieldDetailsProps) => {
  const { navigate } = useNavigation()
  const isChainCoin = coin.currencyType === ETH || coin.currencyType === BSC_BNB
  // The service writes plain decimals, whatever the user's number format.
  const fee = new Decimal((isChainCoin ? fees.estimateFee : fees.tokenFee) || 0).decimalPlaces(
    coin.shadeDecimals ?? 0,
    Decimal.ROUND_DOWN,
  )
  // Tested after the cut, so a missing fee, taken as 0, and one too small for the coin's decimals
  // both show nothing.
  if (!fee.gt(0)) return null
  return (
    <View>
      <Fact label="Estimated shielding fee">{`${fee.toFixed()} ${symbol}`}</Fact>
      <Row center>
        <Text style={styled.warning}>This fee will be deducted from the shielded funds.</Text>
        <CoinHelpButton
          tokenId={coin.tokenId}
          label="About the fee"
          onOpen={() => navigate(routeNames.ShieldDecentralizeDescription, { network })}
        />
      </Row>
    </View>
  )
}

/**
 * Warns that too small an amount is lost, where the centralized layout says that it is not
 * processed; the two texts are not interchangeable.
 */
const PortalDetails = ({ symbol, data: { address, min } }: ShieldDetailsProps) => (
  <>
    <Text style={styled.title}>{`Send only ${symbol} \nto this shielding address.`}</Text>
    <Code address={address} />
    <Minimum min={min} symbol={symbol} warning={'Smaller amounts will be rejected\nby the network and lost.'} />
    <Address address={address} />
  </>
)

/**
 * `expiredAt` is printed as the service wrote it, without parsing, and its line is left out when
 * there is none.
 */
const CentralizedDetails = ({ symbol, data: { address, min, expiredAt } }: ShieldDetailsProps) => (
  <>
    <Text style={styled.title}>
      {'Send to this shielding\naddress '}
      <Text style={styled.boldTitle}>once only.</Text>
    </Text>
    <Code address={address} />
    {!!expiredAt && <Fact label="Expires at">{expiredAt}</Fact>}
    <Minimum min={min} symbol={symbol} warning="Smaller amounts will not be processed." />
    <Address address={address} />
    <Text3 style={styled.note}>{'If sending from an exchange, please take\nwithdrawal times into account.'}</Text3>
    <Text3 style={styled.note}>{'It may be more reliable to use a normal\nwallet as an intermediary.'}</Text3>
  </>
)

/** Some coins live on two chains under one symbol, and an address looks the same on both. QIV has its own choice. */
const Network = ({ coin }: { coin: MaybeCoin }) => {
  if (coin.tokenId === QIV_ID || !coin.rootNetworkName) return null
  // Tokens get their own network name in brackets after the root network; a chain's own coin shows
  // the root alone, as in "Network: Ethereum" for ETH.
  const standard = coin.isErc20Token || coin.isBep20Token ? ` (${coin.networkName})` : ''
  return <Fact label="Network">{coin.rootNetworkName + standard}</Fact>
}

const DecentralizedDetails = (props: ShieldDetailsProps) => {
  const { symbol, data } = props
  return (
    <>
      <Text style={styled.title}>Send to this shielding address</Text>
      <Code address={data.address} />
      <Network coin={props.coin} />
      <Fee {...props} />
      <Address address={data.address} />
      <Text style={styled.text}>{`Send only ${symbol} to this shielding address.`}</Text>
      <Text3 style={styled.note}>
        {`Sending coins or tokens other than ${symbol} to this address may result in the loss of your funds.`}
      </Text3>
      <Text style={styled.warning}>Use at your own risk.</Text>
    </>
  )
}

/** A deposit address with the terms and warnings of whoever watches it: portal, bridge contract or bridge service. */
const ShieldDetails = (props: ShieldDetailsProps) => {
  // The portal flag wins over `decentralized`. Otherwise 2 and 3 get the decentralized terms, and
  // any other value, undefined included, falls to the centralized ones.
  const { isPortal, decentralized } = props.data
  if (isPortal) return <PortalDetails {...props} />
  return decentralized === 2 || decentralized === 3 ? (
    <DecentralizedDetails {...props} />
  ) : (
    <CentralizedDetails {...props} />
  )
}

export default ShieldDetails
