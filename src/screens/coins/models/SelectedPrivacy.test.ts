/*
 * Builds coin records from hand-written account, chain and service inputs and checks what
 * `SelectedPrivacy` derives from them. The cases for it sit in one table, each a label, a finished
 * record and the fields that matter to it, which a single assertion compares. A second test turns
 * to `ShadeTokenModel` alone, for symbols shared within one list and for zero, missing or
 * malformed service values.
 */
import { BTC_ID, ETH_ID, QIV_ID } from '@/constants/tokenIds'
import { CustomTokenModel } from './CustomTokenModel'
import { SelectedPrivacy } from './SelectedPrivacy'
import { ShadeTokenModel, type ShadeTokenRow } from './ShadeTokenModel'

/**
 * A non-empty `ShadeSymbol` is what makes a record a shadeToken, so a row gets one by default. The
 * row is spread last, which lets a case take it away again with `ShadeSymbol: ''`.
 */
const shielded = (row: ShadeTokenRow) => new ShadeTokenModel({ ShadeSymbol: 'pX', ...row })
/**
 * The spread copies the model's fields into a plain object, and the 5 put over them is the
 * account's balance. As the supply is '1000', a mix-up of `amount` and `quorlanTotalSupply` would
 * show.
 */
const alpha = { ...new CustomTokenModel({ TokenID: 'a1', Name: 'Alpha', Amount: '1000', Image: 'logo' }), amount: 5 }

test.each<[string, SelectedPrivacy, Partial<SelectedPrivacy>]>([
  [
    'QIV',
    new SelectedPrivacy({ value: 250 }, undefined, undefined, QIV_ID),
    {
      ...{ isMainCrypto: true, isQIV: true, isToken: false, isQuorlanToken: false, name: 'Privacy', symbol: 'QIV' },
      ...{
        decimals: 9,
        shadeDecimals: 9,
        amount: 250,
        networkName: 'Quorlan',
        rootNetworkName: 'Quorlan',
        isVerified: true,
      },
      iconUrl: expect.stringMatching(/QIV\.png$/),
    },
  ],
  [
    'QIV of an account whose balance failed to load',
    new SelectedPrivacy({ value: null }, null, {}, QIV_ID),
    { amount: 0 },
  ],
  [
    'QIV as the coin service lists it: its balance stays the account’s',
    new SelectedPrivacy(
      { value: 7 },
      { amount: 1 },
      shielded({ TokenID: QIV_ID, Symbol: 'PRV', ShadeDecimals: 3 }),
      QIV_ID,
    ),
    { symbol: 'QIV', amount: 7, shadeDecimals: 9 },
  ],
  [
    'a shielded coin',
    new SelectedPrivacy(
      {},
      { amount: 3 },
      shielded({
        TokenID: ETH_ID,
        Type: 0,
        CurrencyType: 1,
        Symbol: 'ETH',
        Name: 'Ether',
        Decimals: 18,
        ShadeDecimals: 9,
      }),
      ETH_ID,
    ),
    {
      ...{
        isShadeToken: true,
        isPrivateCoin: true,
        isToken: true,
        isDecentralized: true,
        isCentralized: false,
        amount: 3,
      },
      ...{ symbol: 'ETH', displayName: 'Privacy ETH', networkName: 'Ether', rootNetworkName: 'Ethereum', decimals: 18 },
      iconUrl: expect.stringMatching(/\/cmc\/symbols\/128x128\/ETH\.png$/),
    },
  ],
  [
    'a coin with a bridge service of its own',
    new SelectedPrivacy({}, {}, shielded({ TokenID: BTC_ID, Type: 0, CurrencyType: 2, Name: 'Bitcoin' }), BTC_ID),
    { networkName: 'Bitcoin', rootNetworkName: 'Bitcoin', isCentralized: true },
  ],
  [
    'ERC20',
    new SelectedPrivacy({}, {}, shielded({ TokenID: 'x', Type: 1, CurrencyType: 3 }), 'x'),
    { networkName: 'ERC20', rootNetworkName: 'Ethereum', isDecentralized: true },
  ],
  [
    'BEP20',
    new SelectedPrivacy({}, {}, shielded({ TokenID: 'x', Type: 1, CurrencyType: 8 }), 'x'),
    { networkName: 'BEP20', rootNetworkName: 'Binance Smart Chain', isDecentralized: true },
  ],
  [
    'BEP2',
    new SelectedPrivacy({}, {}, shielded({ TokenID: 'x', Type: 1, CurrencyType: 5 }), 'x'),
    { networkName: 'BEP2', rootNetworkName: 'Binance', isCentralized: true },
  ],
  [
    'a coin minted on the chain',
    new SelectedPrivacy({}, alpha, undefined, 'a1'),
    {
      ...{
        isQuorlanToken: true,
        symbol: 'QLN',
        name: 'Alpha',
        displayName: 'Alpha',
        quorlanTotalSupply: 1000,
        amount: 5,
      },
      ...{ networkName: 'Quorlan', iconUrl: 'logo', decimals: undefined, shadeDecimals: 0, isVerified: false },
    },
  ],
  [
    'a listed coin without a shielded symbol: names of the chain, symbol of the list',
    new SelectedPrivacy({}, alpha, shielded({ ShadeSymbol: '', Symbol: 'ALP', Name: 'Other', Type: 1 }), 'a1'),
    { isQuorlanToken: true, name: 'Alpha', symbol: 'ALP' },
  ],
  ['an unknown id', new SelectedPrivacy({}, {}, undefined, 'ff'), { name: undefined, symbol: 'QLN', amount: 0 }],
])('%s', (_case, coin, expected) => {
  // Fields that a case leaves out aren't compared, but one given as `undefined`, such as
  // `decimals` of the minted coin, is.
  expect(coin).toMatchObject(expected)
})

test('tells namesakes of one list, and reads the odd values of the service', () => {
  const rows: ShadeTokenRow[] = [{ Symbol: 'USDT' }, { Symbol: 'USDT', CurrentQivPool: 0 }, { Symbol: '' }, {}]
  // The models all get the same `rows` array, so its symbols are counted once. USDT comes to 2,
  // which marks both of its rows; an empty or absent symbol isn't counted and doesn't mark a row.
  const tokens = rows.map(row => new ShadeTokenModel(row, rows))
  expect(tokens.map(token => token.hasSameSymbol)).toEqual([true, true, false, false])
  // Only a pool of exactly 0 means no pair with QIV; a row without the field counts as paired.
  expect(tokens.map(token => token.pairQiv)).toEqual([true, false, true, true])
  // A change of 0 becomes '' and a missing QIV price 0, while a missing dollar price stays
  // `undefined`.
  const odd = new ShadeTokenModel({ PercentChange24h: 0, ListChildToken: [{ TokenID: 'c', ParentID: 4 }] })
  expect(odd).toMatchObject({
    change: '',
    priceQiv: 0,
    priceUsd: undefined,
    listChildToken: [{ tokenId: 'c', parentID: 4 }],
  })
  expect(new ShadeTokenModel({ ListChildToken: {} }).listChildToken).toEqual([])
})
