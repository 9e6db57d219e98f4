/*
 * Lets users find coins and put them on the list, and lets them describe coins minted on this
 * chain. A lookup goes through the seeded outside coins, and adding runs the same lookup again, so
 * name and decimals come from the seed and not from the request. Descriptions of minted coins take
 * another path: the upload checks the chain, the coin list and the earlier description before it
 * stores anything, and the list and get routes read the result for the session's user.
 */
import { Hono, type Context } from 'hono'
import type { Chain } from '../chain/types'
import { findOutside, type CoinList } from '../coin/coinList'
import type { CustomCoins } from '../coin/customCoins'
import { bodyOf, ErrorCode, originOf, reply, requiredText, ServiceError } from '../http/reply'
import { CurrencyType, OUTSIDE_COINS, type CoinSeed } from '../seed/coins'
import type { ApiEnv } from './session'

/**
 * In bytes: 51,200 still passes, 51,201 is refused.
 */
const MAX_LOGO = 50 * 1024
/**
 * The first four bytes of the PNG signature.
 */
const PNG = Buffer.from([0x89, 0x50, 0x4e, 0x47])

/** Coins that users look up and add: tokens of outside chains, and coins minted on this one. */
export const coinRoutes = (chain: Chain, coins: CoinList, custom: CustomCoins) => {
  // Turns a failed lookup into an error, so the callers can use the coin without a check.
  const known = (currencyType: number, contract: string): CoinSeed => {
    const coin = findOutside(currencyType, contract)
    if (!coin) throw new ServiceError(ErrorCode.tokenNotSupported, 'No coin was found there.')
    return coin
  }

  // Called once per route with a fixed currency type; the function that it returns is the handler.
  const detect = (currencyType: number) => async (c: Context<ApiEnv>) => {
    const { symbol, name, contractID, decimals } = known(currencyType, requiredText(await bodyOf(c), 'Address'))
    return reply(c, { Symbol: symbol, Name: name, Address: contractID, Decimals: decimals })
  }

  const add = (c: Context<ApiEnv>, coin: CoinSeed) => {
    // Must come before the add, so that a coin listed already is reported and not added twice.
    if (coins.find(coin.tokenID)) throw new ServiceError(ErrorCode.tokenExists, 'This coin is in the list already.')
    coins.add(coin)
    return reply(c, coins.row(coin))
  }

  return (
    new Hono<ApiEnv>()
      .post('/eta/detect-erc20', detect(CurrencyType.erc20))
      .post('/shadetoken/detect-bep20', detect(CurrencyType.bep20))
      .post('/shadetoken/add', async c =>
        add(c, known(CurrencyType.erc20, requiredText(await bodyOf(c), 'ContractID'))),
      )
      .post('/shadetoken/bep20/add', async c =>
        add(c, known(CurrencyType.bep20, requiredText(await bodyOf(c), 'ContractID'))),
      )
      .post('/shadetoken/bep2/add', async c => {
        const body = await bodyOf(c)
        const names = [requiredText(body, 'Symbol'), requiredText(body, 'OriginalSymbol')]
        // Either name may match either the contract id or the symbol of a BEP2 coin. Without a
        // match, the lookup by Symbol alone decides and fails if it finds nothing.
        const coin = OUTSIDE_COINS.find(
          ({ currencyType, contractID, symbol }) =>
            currencyType === CurrencyType.bep2 && (names.includes(contractID) || names.includes(symbol)),
        )
        return add(c, coin ?? known(CurrencyType.bep2, names[0]!))
      })

      .get('/shadecustomtoken/list', c => reply(c, custom.rows(c.get('user').id, originOf(c))))
      .get('/shadecustomtoken/get', c => {
        const row = custom.row(c.req.query('TokenID') ?? '', c.get('user').id, originOf(c))
        if (!row) throw new ServiceError(ErrorCode.notFound, 'There is no such coin.', 404)
        return reply(c, row)
      })
      // The service counts followers; nothing in the wallet shows the number.
      .post('/shadecustomtoken/follow/:change{add|remove}', c => reply(c, true))

      .post('/storage/upload/token-info', async c => {
        const form = await c.req.parseBody()
        // A missing field, or one that holds a file or several values, reads as empty text.
        const text = (key: string) => (typeof form[key] === 'string' ? form[key].trim() : '')
        const tokenID = text('TokenID')
        const userID = c.get('user').id
        const before = custom.info(tokenID)
        // A description is for coins that exist on this chain but aren't in the coin list.
        if (!chain.token(tokenID) || coins.find(tokenID))
          throw new ServiceError(ErrorCode.notFound, 'Nobody has minted this coin.', 404)
        // Whoever describes a coin first keeps it: later uploads pass only for the same user id.
        if (before && before.userID !== userID)
          throw new ServiceError(ErrorCode.arguments, 'This coin was described by somebody else.')

        const file = form.File instanceof File ? form.File : undefined
        if (file && file.size > MAX_LOGO) throw new ServiceError(ErrorCode.fileSize, 'The picture is too large.')
        // Stays undefined when no picture was sent. The size was checked above, before the content
        // is read into memory.
        const logo = file && Buffer.from(await file.arrayBuffer())
        // A file shorter than four bytes, an empty one too, fails here because the compared pieces
        // differ in length.
        if (logo && !logo.subarray(0, PNG.length).equals(PNG))
          throw new ServiceError(ErrorCode.fileType, 'The picture must be a PNG file.')

        // Built anew on each upload, so a field left out becomes empty instead of keeping its old
        // text. Only the creation time is carried over.
        const info = {
          userID,
          name: text('Name'),
          symbol: text('Symbol'),
          description: text('Description'),
          ownerName: text('OwnerName'),
          ownerEmail: text('OwnerEmail'),
          ownerWebsite: text('OwnerWebsite'),
          ownerAddress: text('OwnerAddress'),
          showOwnerAddress: text('ShowOwnerAddress') === '1',
          verified: false,
          createdAt: before?.createdAt ?? Date.now(),
        }
        custom.describe(tokenID, info, logo)
        return reply(c, custom.row(tokenID, userID, originOf(c)))
      })
  )
}
