/*
 * Turns a coin record and its owner's details into the labelled rows of the coin info screen. The
 * functions are pure: they read the record and give back plain objects, which CoinInfoRow draws.
 * Nearly every field may be missing, and a row without a value is still returned, as leaving it
 * out is up to the one who draws it.
 */
import { CONSTANT_COMMONS } from '@/constants/commons'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { QIV_ID } from '@/constants/tokenIds'
import { formatUtils, UNKNOWN } from '@/utils/numbers/formatUtils'
import type { CustomTokenModel } from '../models/CustomTokenModel'
import type { MaybeCoin } from '../state/coinLookup'

export interface CoinFact {
  label: string
  value?: string
  copyable?: boolean
  /**
   * May be false, so that a condition can be written in place with &&; false means no link, just
   * like undefined.
   */
  link?: string | false
}

export type OwnerInfo = Pick<CustomTokenModel, 'ownerName' | 'ownerAddress' | 'ownerEmail' | 'ownerWebsite'>

const { ERC20, BNB, BSC_BEP20 } = CONSTANT_COMMONS.PRIVATE_TOKEN_CURRENCY_TYPE
const { ETHERSCAN_URL, BSCSCAN_URL, BINANCE_EXPLORER_URL } = CONSTANT_CONFIGS

/**
 * The order matters: the first match wins, and the network's name is only the last resort.
 */
const originOf = (coin: MaybeCoin): string | undefined => {
  // Comes first because an unread coin may still carry a networkName, which must not pass for a
  // known origin.
  if (coin.isUnread) return UNKNOWN
  if (coin.isErc20Token) return 'Ethereum network (ERC20)'
  if (coin.isBep2Token) return 'Binance network (BEP2)'
  if (coin.isBep20Token) return 'BSC network (BEP20)'
  // Without this case a coin of this type named 'Binance Coin' would read 'Binance Coin network'.
  if (coin.currencyType === BNB) return 'Binance network'
  // Without a network name the result is empty, and the row is not shown.
  return coin.networkName && `${coin.networkName} network`
}

const contract = (label: string, explorer: string, contractId?: string): CoinFact => ({
  label,
  value: contractId,
  link: `${explorer}/token/${contractId}`,
})

/** QIV lives on two other chains as well. */
const outsideFormsOf = ({ tokenId, listChildToken = [] }: MaybeCoin): CoinFact[] => {
  if (tokenId !== QIV_ID) return []
  // Gives undefined both when no child has this type and when the child has no contract; either
  // way the row drops out.
  const contractOn = (type: number) => listChildToken.find(({ currencyType }) => currencyType === type)?.contractId
  return [contract('ETH ID', ETHERSCAN_URL, contractOn(ERC20)), contract('BSC ID', BSCSCAN_URL, contractOn(BSC_BEP20))]
}

/** The rows of the coin info screen. Those without a value are not shown. */
export const coinFacts = (coin: MaybeCoin, info: OwnerInfo = {}): CoinFact[] => {
  // A supply of 0 or none gives an empty text and so no row. A supply of 1000000 with no decimals
  // given reads '1,000,000'.
  const { externalSymbol, quorlanTotalSupply: supply } = coin
  return [
    { label: 'Origin', value: originOf(coin) },
    {
      label: 'Original Ticker',
      value: coin.isUnread ? UNKNOWN : externalSymbol || coin.symbol,
      link: coin.isBep2Token && `${BINANCE_EXPLORER_URL}/asset/${externalSymbol}`,
    },
    { label: 'Coin ID', value: coin.tokenId, copyable: true },
    contract('Contract ID', coin.isErc20Token ? ETHERSCAN_URL : BSCSCAN_URL, coin.contractId),
    { label: 'Coin supply', value: supply ? String(formatUtils.amount(supply, coin.shadeDecimals)) : '' },
    { label: 'Owner name', value: info.ownerName, copyable: true },
    { label: 'Owner address', value: info.ownerAddress, copyable: true },
    { label: 'Owner email', value: info.ownerEmail, copyable: true },
    { label: 'Owner website', value: info.ownerWebsite, link: info.ownerWebsite },
    ...outsideFormsOf(coin),
  ]
}
