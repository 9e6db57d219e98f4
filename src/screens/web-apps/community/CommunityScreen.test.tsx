/*
 * Drives the community screen through a fake web view: the tests call the props that the screen
 * handed to it, as a real view would, and read back the address, the title and the calls made.
 * They cover which page is remembered, where the way back ends, and when the title may name the
 * community.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { MAIN_WEBSITE } from '@/constants/configs'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { fakeWebView } from '@/platform/testing/WebView'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { createAppStore } from '@/store/testing/createAppStore'
import CommunityScreen from './CommunityScreen'

const shownPage = () => fakeWebView.props?.source.uri

/**
 * Clears the props of an earlier screen first, so that `shownPage` can't answer with its address.
 */
const open = async (uri?: string) => {
  fakeWebView.props = undefined
  renderRoutes(createAppStore(), { Community: CommunityScreen }, { name: 'Community', params: { uri } })
  // Lets pending promises settle: without a link the screen has no address, and so no web view,
  // until the store has answered.
  await act(async () => {})
}

/** The page tells that it moved on to `url` without a load. */
const moveTo = (url: string, data = 'navigationStateChange') =>
  act(async () => fakeWebView.props?.onMessage?.({ nativeEvent: { data, url } }))

// The remembered page lives in the store, so one left by an earlier test would replace the start
// page here.
beforeEach(() => memoryStore.reset())

test('opens where the user left the site, and remembers no page of another one', async () => {
  await open()
  expect(shownPage()).toBe(MAIN_WEBSITE)
  await moveTo(`${MAIN_WEBSITE}/t/1`)
  // Not remembered, because the message is another than the one that reports a move.
  await moveTo(`${MAIN_WEBSITE}/t/2`, 'hello')
  // Begins with the site's address, but a dot follows where only `/`, `?`, `#` or the end may.
  await moveTo(`${MAIN_WEBSITE}.example/t/3`)
  await moveTo(`https://other.example/?from=${MAIN_WEBSITE}`)
  await open()
  expect(shownPage()).toBe(`${MAIN_WEBSITE}/t/1`)
})

test('a link opens in place of the remembered page, and the way back from it ends at the start page', async () => {
  await open('https://news.example')
  expect(shownPage()).toBe('https://news.example')

  const state = { url: 'https://news.example/2', canGoBack: true }
  act(() => fakeWebView.props?.onNavigationStateChange?.(state))
  fireEvent.press(screen.getByLabelText('Previous page'))
  expect(fakeWebView.calls).toEqual(['goBack'])
  // With no history left, the same button loads the start page instead of calling `goBack` on the
  // view.
  act(() => fakeWebView.props?.onNavigationStateChange?.({ ...state, canGoBack: false }))
  fireEvent.press(screen.getByLabelText('Previous page'))
  expect(shownPage()).toBe(MAIN_WEBSITE)
})

// The host decides, not the text around it: a name before `@` is no host, a `data:` address has
// none, and of a long one the last 24 characters stay behind the ellipsis.
test.each([
  [`${MAIN_WEBSITE}/t/1`, 'Community'],
  ['https://other.example/community', 'other.example'],
  ['data:text/html,Community', 'Unknown site'],
  ['https://community.example@other.example', 'other.example'],
  ['https://community.example.a-long-way-to-the.other.example', '…way-to-the.other.example'],
])('%s shows under the title %s', async (uri, title) => {
  await open(uri)
  screen.getByText(title)
})

test('the title follows a link out of the site at once, and back only when the site has loaded', async () => {
  await open()
  const begin = (url: string) => act(() => fakeWebView.props?.onNavigationStateChange?.({ url, canGoBack: true }))
  // A foreign address changes the title as its load begins. The site's own doesn't yet, since the
  // foreign page is still on show until `onLoad`.
  begin('https://other.example/')
  begin(MAIN_WEBSITE)
  screen.getByText('other.example')
  act(() => fakeWebView.props?.onLoad?.({ nativeEvent: { url: MAIN_WEBSITE } }))
  screen.getByText('Community')
  // A page without colours of its own is black.
  expect(fakeWebView.props?.hasWhiteGround).toBe(true)
})
