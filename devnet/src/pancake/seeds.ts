import { MetadataType, PANCAKE_ADDRESS, type PancakeToken } from 'chain-sdk/protocol'
import type { Seed } from '../chain/types'
import { rescale } from '../coin/units'
import { NATIVE } from '../outside/contract'
import { COINS, CurrencyType } from '../seed/coins'
import type { PairMetadata } from './trades'

/** The token under which the chain's own coin is traded. */
const WRAPPED_BNB = '0x4d2fb7c01e96a583f7c4d0e1b92a6835ce7f04b1'

const ON_BSC: number[] = [CurrencyType.bscBnb, CurrencyType.bep20]
const coins = COINS.flatMap(coin => [coin, ...(coin.children ?? [])]).filter(
  coin => ON_BSC.includes(coin.currencyType) && !coin.unverified,
)

/** `usd` is the worth at the seed's price: a side with less of it is dearer here than on the chain's own exchange. */
const side = (symbol: string, usd: number): PairMetadata['Sides'][number] => {
  const coin = coins.find(candidate => candidate.symbol === symbol)!
  const { tokenID, contractID, decimals, shadeDecimals } = coin
  const token: PancakeToken = {
    tokenID,
    contractIdGetRate: contractID || WRAPPED_BNB,
    contracId: contractID || NATIVE,
    decimals,
    shadeDecimals,
    symbol,
  }
  return { token, reserve: String(rescale(BigInt(Math.round(usd / coin.usd)), 0, decimals)) }
}

/** BNB sells better here than on the chain's own exchange, and QIV worse. */
const PAIRS: PairMetadata['Sides'][] = [
  [side('BNB', 5_000_000), side('BUSD', 5_150_000)],
  [side('BNB', 3_000_000), side('USDT', 3_090_000)],
  [side('BUSD', 8_000_000), side('USDT', 8_000_000)],
  [side('QIV', 50_000), side('BUSD', 48_500)],
]

/** The reserves lie on the other chain, so no coin is made for them here. */
export const pancakeSeeds = (): Seed[] =>
  PAIRS.map(Sides => ({
    name: `pancake pair ${Sides.map(({ token }) => token.tokenID).join()}`,
    address: PANCAKE_ADDRESS,
    coins: [],
    metadata: { Type: MetadataType.PANCAKE_PAIR, Sides } satisfies PairMetadata,
  }))
