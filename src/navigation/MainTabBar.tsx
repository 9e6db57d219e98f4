/*
 * Lays out the home as five bottom tabs, all described by the `tabs` table. `routes` splits each
 * entry into a lazily loaded screen for the navigator and a look for `TabButton`, which takes the
 * place of the library's own button. Scenes other than the open one get the `coveredTab` style,
 * judged by the navigator's state.
 */
import { BottomTabBar, createBottomTabNavigator, type BottomTabBarProps } from '@react-navigation/bottom-tabs'
import type { ParamListBase, TabNavigationState } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import SafeAreaView from '@/components/core/SafeAreaView'
import AssetsIcon from '@/components/icons/AssetsIcon'
import MarketIcon from '@/components/icons/MarketIcon'
import MoreIcon from '@/components/icons/MoreIcon'
import PrivacyAppsIcon from '@/components/icons/PrivacyAppsIcon'
import TradeIcon from '@/components/icons/TradeIcon'
import { AboveTabBar } from '@/components/layout/SafeArea'
import { coveredTab } from '@/platform/coveredTab'
import { useColors } from '@/theme/useColors'
import { atHand } from './feature'
import { lazyScreen, type ScreenLoader } from './lazyScreen'
import MarketTab from './MarketTab'
import ScreenBoundary from './ScreenBoundary'
import TabButton, { type TabLook } from './TabButton'

const Tab = createBottomTabNavigator()

/**
 * `raised` is positioned absolutely, so the icon takes up no room in its button; the margin of 26
 * in `labelOfRaised` moves the label down instead.
 */
const styles = StyleSheet.create({
  bar: { height: 60, borderTopWidth: 0, elevation: 0 },
  raised: { position: 'absolute', top: -32, alignItems: 'center', justifyContent: 'center', borderRadius: 48 },
  labelOfRaised: { marginTop: 26 },
  boxed: { height: 24 },
})

/**
 * Takes no props, so whatever the button passes to its icon doesn't reach `TradeIcon`.
 */
const RaisedTradeIcon = () => <TradeIcon />

/**
 * The order here is the order in the bar, and the first entry is the tab that opens, as the
 * navigator is given no `initialRouteName`. `name` is the route and `label` the text shown: the
 * route `Assets` reads "Wallet". `Market` is imported with this module; the other four are fetched
 * by `import()`.
 */
const tabs: readonly (TabLook & { name: string; load: ScreenLoader })[] = [
  { name: 'Market', label: 'Markets', Icon: MarketIcon, load: atHand(MarketTab) },
  { name: 'Assets', label: 'Wallet', Icon: AssetsIcon, load: () => import('./WalletTab') },
  {
    name: 'Trade',
    label: 'Trade',
    Icon: RaisedTradeIcon,
    iconStyle: styles.raised,
    labelStyle: styles.labelOfRaised,
    load: () => import('./TradeTab'),
  },
  {
    name: 'PrivacyApps',
    label: 'Apps',
    Icon: PrivacyAppsIcon,
    iconStyle: styles.boxed,
    load: () => import('./AppsTab'),
  },
  { name: 'More', label: 'More', Icon: MoreIcon, load: () => import('@/screens/shell/main-tab-bar/MoreScreen') },
]

/**
 * `look` is what remains of an entry without `name` and `load`, so a new field of `TabLook`
 * reaches the button without a change here. The list is built once to keep each component's
 * identity the same from one drawing to the next.
 */
const routes = tabs.map(({ name, load, ...look }) => ({ name, look, component: lazyScreen(load) }))

/**
 * `Bar` already keeps the bottom inset clear. If the library got the real insets, it would pad for
 * the same edge again, inside a bar with a fixed height of 60.
 */
const NO_INSETS = { top: 0, right: 0, bottom: 0, left: 0 }

/** The bar keeps clear of the screen's lower edge by this box, not by its own height. */
const Bar = (props: BottomTabBarProps) => (
  <SafeAreaView edges={['bottom']} style={{ backgroundColor: useColors().background2 }}>
    <BottomTabBar {...props} insets={NO_INSETS} />
  </SafeAreaView>
)

// Not `isFocused`: that is false for every tab while a screen lies over the home, which isn't drawn anew afterwards.
const isOpenTab = ({ routes, index }: TabNavigationState<ParamListBase>, { key }: { key: string }) =>
  routes[index]?.key === key

/** The app's home. */
const MainTabBar = () => {
  // Read here because `screenOptions` below is a plain callback, not a component that may call
  // hooks.
  const { background2 } = useColors()
  return (
    <Tab.Navigator
      tabBar={props => <Bar {...props} />}
      screenLayout={({ children }) => (
        <AboveTabBar value>
          <ScreenBoundary>{children}</ScreenBoundary>
        </AboveTabBar>
      )}
      screenOptions={({ navigation, route }) => ({
        headerShown: false,
        tabBarHideOnKeyboard: true,
        tabBarStyle: [styles.bar, { backgroundColor: background2 }],
        sceneStyle: isOpenTab(navigation.getState(), route) ? undefined : coveredTab,
      })}
    >
      {routes.map(({ name, look, component }) => (
        <Tab.Screen
          key={name}
          name={name}
          component={component}
          options={{
            // Only the press handlers and the selected state are taken from the library; its
            // ready-made icon and label are left out, since `look` supplies them.
            tabBarButton: ({ onPress, onLongPress, 'aria-selected': isSelected }) => (
              <TabButton {...look} onPress={onPress} onLongPress={onLongPress} aria-selected={isSelected} />
            ),
          }}
        />
      ))}
    </Tab.Navigator>
  )
}

export default MainTabBar
