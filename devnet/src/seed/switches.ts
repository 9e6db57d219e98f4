/** Features that the API service can switch off without a new release. */
const FEATURES = [
  'app',
  'trade',
  'buynode',
  'shield',
  'send',
  'shield-centralized',
  'shield-decentralized',
  'unshield-centralized',
  'unshield-decentralized',
  'convert_coins_ver1',
  'wallet',
  'mint_coin',
  'node',
  'pool',
  'invest',
  'community',
  'staking',
  'explorer',
  'faucet_qiv',
  'keychain',
  'setting',
  'home',
  'privacy-app',
]

export interface Switch {
  Name: string
  Message: string
  Disable: 0 | 1
}

/** All features on; the entry "banners" is no switch, its message carries a list. */
export const defaultSwitches = (): Switch[] => [
  ...FEATURES.map((Name): Switch => ({ Name, Message: '', Disable: 0 })),
  { Name: 'banners', Message: '[]', Disable: 0 },
]
