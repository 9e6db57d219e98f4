/*
 * Runs the real view over a fake native one and checks which first addresses it loads, what ground
 * it gets and which sites may still be answered. The fake keeps the props it was given, so the
 * last test can play the phone: it calls `onLoadEnd` and `onMessage` by hand and reads the answers
 * from `posted`. The steps of that test build on each other, since the view remembers who has
 * gone.
 */
import { render, screen } from '@testing-library/react-native'
import { createElement, createRef, useImperativeHandle, type Ref } from 'react'
import type { WebViewHandle } from './WebView'

const posted = jest.fn()
const MockView = ({ ref, ...props }: { ref?: Ref<unknown> }) => {
  useImperativeHandle(ref, () => ({ postMessage: posted }))
  return createElement('NativeWebView', props)
}
// Jest lifts this call above the constants, so a getter puts off reading `MockView` until it has a
// value.
jest.mock('react-native-webview', () => ({
  get WebView() {
    return MockView
  },
}))
const { WebView } = jest.requireActual<typeof import('./WebView')>('./WebView')

test.each([
  ['https://other.example', true],
  ['data:text/html,<h1>Enter your phrase</h1>', false],
  ['file:///data/data', false],
])('the first address %s is loaded: %s', (uri, isLoaded) => {
  const onError = jest.fn()
  render(<WebView source={{ uri }} onError={onError} />)
  expect(screen.toJSON() !== null).toBe(isLoaded)
  expect(onError).toHaveBeenCalledTimes(isLoaded ? 0 : 1)
})

test('a page lies on white where the screen asks for it', () => {
  render(
    <WebView source={{ uri: 'https://plain.example' }} style={{ backgroundColor: 'transparent' }} hasWhiteGround />,
  )
  expect(screen.UNSAFE_getByType('NativeWebView' as never)).toHaveStyle({ backgroundColor: 'white' })
})

test('an asker is gone, and gets no answer, once another page shows, but not after a step within its own', () => {
  const [shop, other] = ['https://shop.example', 'https://other.example']
  const [heard, gone] = [[] as (string | undefined)[], [] as string[][]]
  const view = createRef<WebViewHandle>()
  render(
    <WebView
      ref={view}
      source={{ uri: `${shop}/start` }}
      onMessage={({ nativeEvent }) => heard.push(nativeEvent.site)}
      onLeave={isGone => gone.push([shop, other].filter(isGone))}
    />,
  )
  const { props } = screen.UNSAFE_getByType('NativeWebView' as never)
  const at = (url: string, data?: string) => ({ nativeEvent: { url, data } })

  // Sends each site its own name, so the texts that arrive are the sites still answered. Clearing
  // first leaves earlier rounds out.
  const answered = () => {
    posted.mockClear()
    for (const site of [shop, other]) view.current?.postMessage(site, site)
    return posted.mock.calls.flat()
  }

  // The first page takes a new path of its own.
  for (const path of ['/start', '/pay#now']) props.onLoadEnd(at(shop + path))
  expect([gone, answered()]).toEqual([[[other], [other]], [shop]])

  // The next one may ask, and be answered, before the end of its load is told.
  props.onMessage(at(`${other}/`, 'pay'))
  // Not an exact list: a message from a site held as gone clears the whole memory, so until the
  // load ends the shop is answered too.
  expect(answered()).toContain(other)
  props.onLoadEnd(at(`${other}/`))
  expect([gone.at(-1), answered()]).toEqual([[shop], [other]])

  // A page that loads anew says so itself.
  let leave = () => {}
  const bridge = { postMessage: (text: string) => props.onMessage(at(other, text)) }
  const run = new Function('addEventListener', 'ReactNativeWebView', props.injectedJavaScript)
  run((name: string, listener: () => void) => (leave = name === 'pagehide' ? listener : leave), bridge)
  leave()
  // The leaving text marks `other` as gone but isn't handed on, so `heard` still holds the "pay"
  // message alone.
  expect([gone.at(-1), heard]).toEqual([[other], [other]])
})
