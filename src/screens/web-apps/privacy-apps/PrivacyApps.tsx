/*
 * Lists the entries of `APPS` as cards and opens the screen of the one pressed. Each entry is
 * spread into a card, whose press comes back with the entry's id, and `onPressItem` turns that id
 * into a route. A new app therefore needs an entry and a branch there: with the entry alone, its
 * card shows but a press does nothing.
 */
import Header from '@/components/header/Header'
import PancakeIcon2 from '@/components/icons/PancakeIcon2'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { routeNames } from '@/constants/routeNames'
import { KEYS_PLATFORMS_SUPPORTED } from '@/screens/exchange/state/swap/swapSlice'
import { FONT } from '@/theme/font'
import { useNavigation } from '@/utils/navigation/useNavigation'
import PrivacyAppCard, { type PrivacyApp } from './PrivacyAppCard'

/**
 * The handler is left out because it needs `navigate`, which a hook supplies inside the component.
 * The ids also serve as React keys, so they must differ from each other.
 */
const APPS: readonly Omit<PrivacyApp, 'onPressItem'>[] = [
  {
    privacyAppId: KEYS_PLATFORMS_SUPPORTED.pancake,
    icon: <PancakeIcon2 />,
    headerTitle: 'shadePancake',
    headerSub: 'Private PancakeSwap',
    groupActions: [
      { id: 'BSC', title: 'Binance Smart Chain' },
      { id: 'DEX', title: 'DEX' },
    ],
    desc: 'Trade anonymously on Binance Smart Chain’s leading DEX. Deep liquidity and super low fees – now with privacy.',
  },
]

/** The Apps tab: features of the wallet that are presented as apps of their own. */
const PrivacyApps = () => {
  const { navigate } = useNavigation()
  const onPressItem = (id: string) => {
    if (id === KEYS_PLATFORMS_SUPPORTED.pancake) navigate(routeNames.PrivacyAppsPancake)
  }

  return (
    <>
      <Header title="Privacy apps" titleStyled={FONT.TEXT.quorlanH4} hideBackButton />
      <ScrollViewBorder>
        {APPS.map(app => (
          <PrivacyAppCard key={app.privacyAppId} {...app} onPressItem={onPressItem} />
        ))}
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(PrivacyApps)
