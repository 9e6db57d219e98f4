import { captchaKey, webSites } from '@/settings'

/** Names of features that the server can switch off. */
const DISABLED = {
  APP: 'app',
  TRADE: 'trade',
  BUY_NODE: 'buynode',
  SHIELD: 'shield',
  SEND: 'send',
  UNSHIELD_DECENTRALIZED: 'unshield-decentralized',
  UNSHIELD_CENTRALIZED: 'unshield-centralized',
  SHIELD_DECENTRALIZED: 'shield-decentralized',
  SHIELD_CENTRALIZED: 'shield-centralized',
  CONVERT_COINS_VER1: 'convert_coins_ver1',
  WALLET: 'wallet',
  MINT: 'mint_coin',
  CONVERT_COIN_VER1: 'convert_coins_ver1',
  NODE: 'node',
  PROVIDE: 'pool',
  LIQUIDITY: 'invest',
  COMMUNITY: 'community',
  STAKING_SHADEDEX3: 'staking',
  EXPLORER: 'explorer',
  FAUCET: 'faucet_qiv',
  KEY_CHAIN: 'keychain',
  SETTING: 'setting',
  HOME: 'home',
  PRIVACYAPP: 'privacy-app',
} as const

type FeatureMap = Readonly<Record<string, string | undefined>>

export const CONSTANT_APP = {
  STATUS: {
    INIT: 'INIT',
    READY: 'READY',
    WALLET_IS_NOT_LOADED: 'WALLET_IS_NOT_LOADED',
    ACCOUNT_IS_NOT_LOADED: 'ACCOUNT_IS_NOT_LOADED',
  },
  DISABLED,
  /** Feature of a push notification by its type … */
  FEATURES_TYPE_MAP: {
    'balance-update': DISABLED.WALLET,
    'reward-node': DISABLED.NODE,
    'deposit-update': DISABLED.WALLET,
    'withdraw-coin': DISABLED.WALLET,
    'unstake-success': DISABLED.NODE,
    'withdraw-success': DISABLED.WALLET,
  } as FeatureMap,
  /** … or else by the screen that it opens. */
  FEATURES_ROUTE_MAP: {
    Wallet: DISABLED.WALLET,
    Stake: DISABLED.PROVIDE,
    Dex: DISABLED.LIQUIDITY,
    Node: DISABLED.NODE,
  } as FeatureMap,
  /** The human verification of the Provide service. */
  CAPTCHA_KEY: captchaKey,
  CAPTCHA_DOMAIN: webSites.product,
} as const
