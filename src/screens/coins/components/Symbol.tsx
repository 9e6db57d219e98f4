/*
 * Draws a coin's symbol through `NormalText`, with the network's name in brackets for coins
 * flagged as tokens of another chain.
 */
import type { StyleProp, TextStyle } from 'react-native'
import NormalText from './NormalText'
import { styled } from './tokenStyles'

interface SymbolProps {
  symbol?: string
  networkName?: string
  isErc20Token?: boolean
  isBep2Token?: boolean
  isBep20Token?: boolean
  styledSymbol?: StyleProp<TextStyle>
  visibleNetworkName?: boolean
}

/** The coin's symbol; a token of another chain is told from its namesakes by its network. */
const Symbol = ({
  symbol = '',
  networkName = '',
  isErc20Token,
  isBep2Token = false,
  isBep20Token,
  styledSymbol,
  visibleNetworkName = true,
}: SymbolProps) => {
  // One of the three flags is enough, unless `visibleNetworkName` is false. With `isErc20Token`,
  // "USDT" on "Ethereum" reads "USDT (Ethereum)"; without a flag it stays "USDT".
  const hasNetwork = visibleNetworkName && (isErc20Token || isBep2Token || isBep20Token)
  return (
    <NormalText
      text={hasNetwork ? `${symbol} (${networkName})` : symbol}
      style={[styled.bottomText, styledSymbol]}
      containerStyle={styled.givesWay}
    />
  )
}

export default Symbol
