/*
 * Checks which addresses leave the app and how the navigation service moves through a stack. The
 * phone's link functions and the toast are mocked, but the stack test runs a real StackRouter: a
 * small dispatch function applies each action to `state`, which the assertions then read. Its
 * steps build on one another, so their order matters.
 */
import { StackRouter, type NavigationAction } from '@react-navigation/native'
import * as links from '@/platform/links'
import { uncheckedRoute } from '@/utils/navigation/routeParams'
import { linkingService } from './linkingService'
import { navigationService } from './navigationService'
import { showError } from './toast'

jest.mock('@/platform/links', () => ({ canOpenUrl: jest.fn(), openUrl: jest.fn(async () => {}) }))
jest.mock('./toast', () => ({ showError: jest.fn() }))

/**
 * openUrl returns nothing to await; setImmediate fires once the pending promise callbacks have
 * run.
 */
const settle = () => new Promise(resolve => setImmediate(resolve))

// The last two rows let canOpenUrl say yes, which shows that an empty address or a non-text is
// refused before the phone is asked.
test.each([
  ['an address that an app opens', 'https://explorer.example/tx/1', true, 1, 0],
  ['an address that no app opens', 'odd:1', false, 0, 1],
  ['an empty address', '', true, 0, 1],
  ['no text', 5 as unknown as string, true, 0, 1],
])('openUrl of %s', async (_, url, canOpen, opened, toasts) => {
  jest.clearAllMocks()
  jest.mocked(links.canOpenUrl).mockResolvedValue(canOpen)
  linkingService.openUrl(url)
  await settle()
  expect(links.openUrl).toHaveBeenCalledTimes(opened)
  expect(showError).toHaveBeenCalledTimes(toasts)
})

test('moves through a stack of screens', () => {
  jest.spyOn(console, 'debug').mockImplementation()
  // Must not throw, though there is nothing to navigate yet.
  navigationService.navigate('Market') // no navigator yet

  const routeNames = ['MainTabBar', 'Community', 'Settings']
  const options = { routeNames, routeParamList: {}, routeGetIdList: {} }
  const router = StackRouter({})
  let state = router.getInitialState(options)
  navigationService.setTopLevelNavigator({
    dispatch: (action: NavigationAction) => {
      const next = router.getStateForAction(state, action as never, options)
      // The router answers null to an action it can't handle, such as a route name it doesn't
      // know.
      if (!next) throw new Error('Unknown route')
      state = router.getRehydratedState(next, options)
    },
  })
  const shown = () => state.routes.map(route => route.name)

  linkingService.openCommunityUrl('https://community.example')
  expect(state.routes[1]).toMatchObject({ name: 'Community', params: { uri: 'https://community.example' } })
  navigationService.setParams<'Community'>({ showHeader: true }, state.routes[1]!.key)
  navigationService.navigate('Settings')
  navigationService.navigate('Community', { uri: '' })
  expect(shown()).toEqual(['MainTabBar', 'Community'])
  // Returning to Community drops Settings from the stack and replaces `uri`, while the
  // `showHeader` set earlier stays.
  expect(state.routes[1]!.params).toEqual({ uri: '', showHeader: true })
  // An unknown name must neither throw nor add a screen: the single pop after it still ends at the
  // tab bar.
  navigationService.navigate(...uncheckedRoute('Nowhere'))
  navigationService.pop()
  expect(shown()).toEqual(['MainTabBar'])
  navigationService.navigate('Settings')
  navigationService.navigate('Community')
  const oldTabBar = state.routes[0]!.key
  navigationService.popToTop()
  // A new key shows that the tab bar was made anew, opening on Market, and not merely uncovered.
  expect(state.routes[0]!.key).not.toBe(oldTabBar)
  expect(shown()).toEqual(['MainTabBar'])
  expect(state.routes[0]!.params).toMatchObject({ screen: 'Market' })
})
