/*
 * Turns what the account, the chain's list and the coin service know of one coin into a single
 * flat record. The constructor first settles which kind of coin it is, then takes names, amounts
 * and prices from the source that fits the kind. Helpers below the class derive the network names
 * and the icon from the half-built record, so the order of assignments matters. Nothing is looked
 * up here: the caller hands in the matching rows.
 */
import { CONSTANT_COMMONS } from '@/constants/commons'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { webSites } from '@/settings'
import type { ShadeTokenModel } from './ShadeTokenModel'

const { QIV_TOKEN_ID, DECIMALS, CRYPTO_SYMBOL, NETWORK_NAME } = CONSTANT_COMMONS
const { COIN, TOKEN } = CONSTANT_COMMONS.PRIVATE_TOKEN_TYPE
const { ETH, ERC20, BNB, BNB_BEP2, BSC_BNB, BSC_BEP20 } = CONSTANT_COMMONS.PRIVATE_TOKEN_CURRENCY_TYPE

/** What a coin record reads of the account. */
export interface CoinAccount {
  PaymentAddress?: string
  /** QIV balance in base units. */
  value?: number | null
}

/** A coin of the chain's own list with the account's balance of it. */
export interface ChainToken {
  id?: string
  name?: string
  symbol?: string
  totalSupply?: number | string
  verified?: boolean
  amount?: number
  image?: string
}

/**
 * The one record of a coin that every screen reads: QIV, a shadeToken (a coin of another chain, shielded onto this
 * one) or a Quorlan token (minted on this chain). Each kind takes its names from the source that knows them.
 */
export class SelectedPrivacy {
  /** QIV. */
  isMainCrypto: boolean
  /** Any other coin. */
  isToken: boolean
  isShadeToken: boolean
  /**
   * The kind left over when the other two don't apply, so an id that no list knows gets it as
   * well.
   */
  isQuorlanToken: boolean
  isPrivateToken: boolean
  isPrivateCoin: boolean
  currencyType?: number
  isErc20Token: boolean
  isBep2Token: boolean
  isBep20Token: boolean
  /** Shielded and unshielded through the bridge contracts. */
  isDecentralized: boolean
  isCentralized: boolean
  isWithdrawable: boolean
  isDeposable: boolean
  tokenId?: string
  name?: string
  displayName?: string
  symbol: string
  /** On the coin's own chain. */
  externalSymbol?: string
  contractId?: string
  /** On the coin's own chain. */
  decimals?: number
  /** On this chain: `amount` counts in these. */
  shadeDecimals: number
  paymentAddress?: string
  /** The account's balance in base units. */
  amount: number
  quorlanTotalSupply: number
  isVerified?: boolean
  priceUsd: number
  priceQiv: number
  pairWithQiv?: boolean
  change?: string | number
  networkName: string
  rootNetworkName: string
  isUSDT: boolean
  isQIV: boolean
  iconUrl?: string
  listChildToken?: ShadeTokenModel[]
  defaultPoolPair?: string
  defaultPairToken?: string
  network?: string
  hasSameSymbol?: boolean

  constructor(
    account: CoinAccount = {},
    chainToken: ChainToken | null = {},
    shadeToken: Partial<ShadeTokenModel> = {},
    tokenId?: string,
  ) {
    // A default parameter only replaces `undefined`; a `null` for a coin without a row is caught
    // here.
    const chain = chainToken ?? {}
    const recordId = shadeToken.tokenId || chain.id
    const { currencyType } = shadeToken
    const isOneOf = (...types: number[]) => currencyType !== undefined && types.includes(currencyType)

    // Looks at the id asked for, not at the rows, so QIV is recognized even when no list holds it.
    this.isMainCrypto = tokenId === QIV_TOKEN_ID
    this.isToken = !!recordId && recordId !== QIV_TOKEN_ID
    this.isShadeToken = !!shadeToken.shadeSymbol
    this.isQuorlanToken = !this.isShadeToken && !this.isMainCrypto
    // Needs both flags above to be set. A shadeToken comes first, so QIV listed with a
    // `shadeSymbol` gets the list's values; symbol, decimals and amount therefore test
    // `isMainCrypto` before anything else.
    const pick = <Value>(ofShadeToken: Value, ofQuorlanToken: Value, ofQIV: Value): Value =>
      this.isShadeToken ? ofShadeToken : this.isQuorlanToken ? ofQuorlanToken : ofQIV

    this.isPrivateToken = shadeToken.type === TOKEN
    this.isPrivateCoin = shadeToken.type === COIN
    this.currencyType = currencyType
    this.isErc20Token = this.isPrivateToken && isOneOf(ERC20)
    this.isBep2Token = this.isPrivateToken && isOneOf(BNB_BEP2)
    this.isBep20Token = this.isPrivateToken && isOneOf(BSC_BEP20)
    // ETH and BSC_BNB count whatever their `type`, the token standards only with type TOKEN. In
    // the tests currency type 1 with type 0 is decentralized, while 2 ends up centralized.
    this.isDecentralized = this.isErc20Token || this.isBep20Token || (this.isToken && isOneOf(ETH, BSC_BNB))
    this.isCentralized = this.isToken && !this.isDecentralized
    this.isWithdrawable = this.isShadeToken
    this.isDeposable = this.isShadeToken

    this.tokenId = tokenId || recordId
    this.isQIV = this.tokenId === QIV_TOKEN_ID
    this.isUSDT = this.tokenId === CONSTANT_CONFIGS.USDT_TOKEN_ID
    this.name = pick(shadeToken.name, chain.name, 'Privacy')
    this.displayName = pick(`Privacy ${shadeToken.symbol || shadeToken.shadeSymbol}`, chain.name, 'Privacy')
    this.externalSymbol = shadeToken.symbol
    // Empty strings fall through too. With `ShadeSymbol` '' and `Symbol` 'ALP' the coin is a
    // Quorlan token, yet it shows the service's 'ALP', while its name stays the chain's. 'QLN' is
    // left for one without a symbol in either source.
    this.symbol = this.isMainCrypto
      ? CRYPTO_SYMBOL.QIV
      : shadeToken.symbol || pick(shadeToken.shadeSymbol, chain.symbol, '') || (this.isQuorlanToken ? 'QLN' : '')
    this.contractId = shadeToken.contractId
    this.decimals = this.isMainCrypto ? DECIMALS.MAIN_CRYPTO_CURRENCY : shadeToken.decimals
    this.shadeDecimals = this.isMainCrypto ? DECIMALS.MAIN_CRYPTO_CURRENCY : shadeToken.shadeDecimals || 0

    this.paymentAddress = account.PaymentAddress
    // The balance of a shadeToken also comes from the chain's row, as `ShadeTokenModel` carries
    // none. A `null` or missing balance becomes 0, so 0 alone doesn't tell an empty account from a
    // failed load.
    this.amount = (this.isMainCrypto ? account.value : chain.amount) || 0
    this.quorlanTotalSupply = (this.isQuorlanToken && Number(chain.totalSupply)) || 0
    this.isVerified = pick(shadeToken.verified, chain.verified, true)
    this.priceUsd = shadeToken.priceUsd || 0
    this.priceQiv = shadeToken.priceQiv || 0
    this.pairWithQiv = shadeToken.pairQiv
    this.change = shadeToken.change

    // The helpers read the flags, `name`, `symbol` and `tokenId` from `this`, and the second one
    // also reads the `networkName` set by the first, so they come after all of those.
    this.networkName = networkNameOf(this)
    this.rootNetworkName = rootNetworkNameOf(this)
    this.iconUrl = iconUrlOf(this, chain)
    this.listChildToken = shadeToken.listChildToken
    this.defaultPoolPair = shadeToken.defaultPoolPair
    this.defaultPairToken = shadeToken.defaultPairToken
    this.network = shadeToken.network
    this.hasSameSymbol = shadeToken.hasSameSymbol
  }
}

const networkNameOf = (coin: SelectedPrivacy): string => {
  if (coin.isPrivateCoin) return coin.name ?? ''
  if (coin.isErc20Token) return 'ERC20'
  if (coin.isBep20Token) return 'BEP20'
  if (coin.isBep2Token) return 'BEP2'
  // 'Unknown' is left for a shadeToken whose type and currency type fit none of the above.
  return coin.isQuorlanToken || coin.isMainCrypto ? 'Quorlan' : 'Unknown'
}

const rootNetworkNameOf = (coin: SelectedPrivacy): string => {
  if (coin.currencyType === ETH || coin.isErc20Token) return NETWORK_NAME.ETHEREUM
  if (coin.currencyType === BSC_BNB || coin.isBep20Token) return NETWORK_NAME.BSC
  if (coin.currencyType === BNB || coin.isBep2Token) return NETWORK_NAME.BINANCE
  return coin.networkName
}

const iconUrlOf = (coin: SelectedPrivacy, { image }: ChainToken): string | undefined => {
  if (coin.isQIV) return webSites.nativeCoinIcon
  // Icons are addressed by symbol, so two shadeTokens with the same symbol share one; a minted
  // coin shows its own image, or none.
  return coin.isShadeToken ? `${CONSTANT_CONFIGS.CRYPTO_ICON_URL}/${coin.symbol.toUpperCase()}.png` : image
}
