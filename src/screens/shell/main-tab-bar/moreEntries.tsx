/*
 * Lists what `MoreScreen` offers, in the order in which it is drawn. Each entry joins a label and
 * an icon to a feature switch and a function that opens the target. That function is given the
 * navigation and the address as arguments, so the table needs no hooks and can be a constant.
 */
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
import { routeNames } from '@/constants/routeNames'
import { faucetUrl } from '@/constants/urls'
import type { OpenRoute } from '@/utils/navigation/routeParams'

const { DISABLED } = CONSTANT_APP

export interface MoreEntry {
  /**
   * Also the React key in `MoreScreen`, so no two entries may share one.
   */
  label: string
  icon: ReactNode
  /**
   * Taken from `DISABLED`; the type is a plain string, so the compiler doesn't hold an entry to
   * those names.
   */
  feature: string
  /** Called at the press, for the account of that moment. */
  open: (navigate: OpenRoute, paymentAddress: string) => void
}

/**
 * The icons are elements created once, when the module loads, and used again by each render.
 */
export const moreEntries: readonly MoreEntry[] = [
  { label: 'Provide', icon: <ProvideIcon />, feature: DISABLED.PROVIDE, open: navigate => navigate(routeNames.PoolV2) },
  { label: 'Node', icon: <PowerIcon />, feature: DISABLED.NODE, open: navigate => navigate(routeNames.Node) },
  { label: 'Mint', icon: <MintIcon />, feature: DISABLED.MINT, open: navigate => navigate(routeNames.CreateToken) },
  {
    label: 'Community',
    icon: <CommunityIcon />,
    feature: DISABLED.COMMUNITY,
    open: navigate => navigate(routeNames.Community, { showHeader: true }),
  },
  {
    label: 'Keychain',
    icon: <KeyChainIcon />,
    feature: DISABLED.KEY_CHAIN,
    open: navigate => navigate(routeNames.Keychain),
  },
  {
    label: 'Settings',
    icon: <VectorSettingColor />,
    feature: DISABLED.SETTING,
    open: navigate => navigate(routeNames.Setting, { showHeader: true }),
  },
  {
    label: 'Explorer',
    icon: <ExplorerIcon />,
    feature: DISABLED.EXPLORER,
    open: navigate => navigate(routeNames.shadeApp, { url: CONSTANT_CONFIGS.EXPLORER_BREVANT_CHAIN_URL }),
  },
  {
    label: 'Faucet',
    icon: <FaucetIcon />,
    feature: DISABLED.FAUCET,
    // The one entry that uses the address. The others leave out the second parameter, which
    // TypeScript allows for a function with fewer parameters than its type.
    open: (navigate, paymentAddress) => navigate(routeNames.WebView, { url: faucetUrl(paymentAddress) }),
  },
]
