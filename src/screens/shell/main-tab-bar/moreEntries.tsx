import type { ReactNode } from 'react'
import CommunityIcon from '@/components/icons/CommunityIcon'
import ExplorerIcon from '@/components/icons/ExplorerIcon'
import FaucetIcon from '@/components/icons/FaucetIcon'
import KeyChainIcon from '@/components/icons/KeyChainIcon'
import MintIcon from '@/components/icons/MintIcon'
import PowerIcon from '@/components/icons/PowerIcon'
import ProvideIcon from '@/components/icons/ProvideIcon'
import { VectorSettingColor } from '@/components/icons/SettingIcon'
import { CONSTANT_APP } from '@/constants/app'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { routeNames, type RouteName } from '@/constants/routeNames'
import { faucetUrl } from '@/constants/urls'

const { DISABLED } = CONSTANT_APP

export interface MoreEntry {
  label: string
  icon: ReactNode
  feature: string
  route: RouteName
  /** Made at the press, for the account of that moment. */
  params?: (paymentAddress: string) => object
}

export const moreEntries: readonly MoreEntry[] = [
  { label: 'Provide', icon: <ProvideIcon />, feature: DISABLED.PROVIDE, route: routeNames.PoolV2 },
  { label: 'Node', icon: <PowerIcon />, feature: DISABLED.NODE, route: routeNames.Node },
  { label: 'Mint', icon: <MintIcon />, feature: DISABLED.MINT, route: routeNames.CreateToken },
  {
    label: 'Community',
    icon: <CommunityIcon />,
    feature: DISABLED.COMMUNITY,
    route: routeNames.Community,
    params: () => ({ showHeader: true }),
  },
  { label: 'Keychain', icon: <KeyChainIcon />, feature: DISABLED.KEY_CHAIN, route: routeNames.Keychain },
  {
    label: 'Settings',
    icon: <VectorSettingColor />,
    feature: DISABLED.SETTING,
    route: routeNames.Setting,
    params: () => ({ showHeader: true }),
  },
  {
    label: 'Explorer',
    icon: <ExplorerIcon />,
    feature: DISABLED.EXPLORER,
    route: routeNames.shadeApp,
    params: () => ({ url: CONSTANT_CONFIGS.EXPLORER_BREVANT_CHAIN_URL }),
  },
  {
    label: 'Faucet',
    icon: <FaucetIcon />,
    feature: DISABLED.FAUCET,
    route: routeNames.WebView,
    params: paymentAddress => ({ url: faucetUrl(paymentAddress) }),
  },
]
