import type { ShadeDexV3 } from 'chain-sdk'
import { EXCHANGE_ADDRESS, sum } from 'chain-sdk/protocol'
import { rescale } from '../coin/units'
import type { Devnet } from '../index'
import { pancakeReserves } from './pancakeQuote'

/** By token id, all there is of each coin: on the chain, paid as network fees, and in the pairs of PancakeSwap. */
export const sumsOfAllCoins = async (devnet: Devnet, client: ShadeDexV3) => {
  const traded = await client.getPancakeTokens()
  const pairs = await pancakeReserves(devnet, traded)
  const ids = new Set([...devnet.chain.tokens().map(({ id }) => id), ...traded.map(({ tokenID }) => tokenID)])
  return Object.fromEntries(
    [...ids].map(id => {
      const { unspent, fees } = devnet.chain.supply(id)
      const { shadeDecimals = 0, decimals = 0 } = traded.find(({ tokenID }) => tokenID === id) ?? {}
      return [id, String(rescale(unspent + fees, shadeDecimals, decimals) + sum(pairs.map(pair => pair[id] ?? 0n)))]
    }),
  )
}

/** What the exchange holds of each coin beyond its pools, and the orders, lone halves and fees of these accounts. */
export const surplusOfExchange = async ({ chain }: Devnet, client: ShadeDexV3, addresses: string[]) => {
  const service = client.rpcTradeService
  const nftIds = ['founder', ...addresses.flatMap(address => chain.ticketsOf(chain.publicKeyOf(address)))]
  const owed: [tokenID: string, amount: string][] = []
  for (const pool of await service.ask('pools'))
    owed.push([pool.token1Id, pool.token1Value], [pool.token2Id, pool.token2Value])
  for (const order of await service.ask('orders', { nftIds }))
    owed.push([order.sellTokenId, order.sellTokenBalance], [order.buyTokenId, order.buyTokenBalance])
  for (const { rewards } of await service.ask('shares', { nftIds })) owed.push(...Object.entries(rewards))
  for (const address of addresses) {
    for (const { status, halves } of await service.ask('contributions', { address }))
      if (status === 'waiting') owed.push([halves[0]!.tokenId, halves[0]!.amount])
  }
  return chain.tokens().map(({ id }) => {
    const due = sum(owed.flatMap(([tokenID, amount]) => (tokenID === id ? BigInt(amount) : [])))
    return { id, units: Number(chain.balance(EXCHANGE_ADDRESS, id) - due) }
  })
}
