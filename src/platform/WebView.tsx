import { useEffect, useImperativeHandle, useRef, type Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { WebView as NativeWebView } from 'react-native-webview'
import { originOf } from './originOf'

/** What a screen may tell the page and the view. */
export interface WebViewHandle {
  goBack: () => void
  goForward: () => void
  reload: () => void
  /** The page gets it as a "message" event. With the `site` of a message, only while a page of that site shows. */
  postMessage: (text: string, site?: string) => void
}

export interface WebViewProps {
  ref?: Ref<WebViewHandle>
  /**
   * An address, or a page of the app's own. On phones that one runs as a page of `baseUrl`; browsers let no page
   * claim an address, so there it belongs to no site.
   */
  source: { uri: string; html?: undefined } | { html: string; baseUrl: string; uri?: undefined }
  onLoad?: (event: { nativeEvent: { url: string } }) => void
  onLoadEnd?: (event: { nativeEvent: { url: string } }) => void
  onError?: (event: { nativeEvent: { description: string } }) => void
  /**
   * A text that the page sent with `window.ReactNativeWebView.postMessage`. In a browser `url` is the first
   * address wherever the frame has gone since; there `origin` is the sender's own, or "null" when that is hidden.
   * `site` names the sender's site for an answer.
   */
  onMessage?: (event: { nativeEvent: { data: string; url: string; origin?: string; site?: string } }) => void
  /**
   * A page has gone, since another took its place or it loads anew; `isGone` knows it by the `site` of its messages.
   * A page that only changes its own hash or path stays. In a browser this is told when the next page has loaded, and
   * not at all if that one took the other's place in the history.
   */
  onLeave?: (isGone: (site: string | undefined) => boolean) => void
  /** Another page shows, or the one that shows can go back now. */
  onNavigationStateChange?: (state: { url: string; canGoBack: boolean }) => void
  /** Runs in each page once it has loaded. Browsers let nobody into a page of another site: there it doesn't run. */
  injectedJavaScript?: string
  /** What the view calls itself to web sites. Browsers keep to their own name. */
  userAgent?: string
  /** Keeps no cookies, cache or history. */
  incognito?: boolean
  cacheEnabled?: boolean
  cacheMode?: 'LOAD_DEFAULT' | 'LOAD_NO_CACHE'
  bounces?: boolean
  allowsBackForwardNavigationGestures?: boolean
  showsVerticalScrollIndicator?: boolean
  /** White under the page: one without colours of its own is black on whatever lies there. */
  hasWhiteGround?: boolean
  style?: StyleProp<ViewStyle>
  containerStyle?: StyleProp<ViewStyle>
}

// The package's own list of allowed addresses would hand all others to the system, so that a page could open other apps.
const anyAddress = ['*']
const isWebAddress = (url: string) => /^https?:/i.test(url)
const isAllowed = ({ url, isTopFrame }: { url: string; isTopFrame: boolean }) =>
  isTopFrame === false || isWebAddress(url)

/** Each page says so as it goes: the system reports a new hash or path like the load of another page. */
const LEFT = 'page-left'
const reportLeaving = `addEventListener('pagehide', function () { ReactNativeWebView.postMessage('${LEFT}') })`

const nobody = () => false

/** A web page inside the app. It loads http and https addresses only. */
export const WebView = ({ ref, onLeave, onMessage, onLoadEnd, hasWhiteGround, style, ...props }: WebViewProps) => {
  const view = useRef<NativeWebView>(null)
  /** Who had gone at the last news. */
  const isGone = useRef<(site?: string) => boolean>(nobody)
  const leave = (test: typeof isGone.current) => {
    isGone.current = test
    onLeave?.(test)
  }
  useImperativeHandle(ref, () => ({
    goBack: () => view.current?.goBack(),
    goForward: () => view.current?.goForward(),
    reload: () => view.current?.reload(),
    postMessage: (text, site) => {
      if (!site || !isGone.current(site)) view.current?.postMessage(text)
    },
  }))

  // Android doesn't ask about the first address, and a "data:" one is a whole page that belongs to no site.
  const uri = props.source.html === undefined ? props.source.uri : props.source.baseUrl
  const onError = useRef(props.onError)
  useEffect(() => {
    onError.current = props.onError
  })
  useEffect(() => {
    if (uri && !isWebAddress(uri)) onError.current?.({ nativeEvent: { description: 'Only web addresses open here' } })
  }, [uri])

  if (!isWebAddress(uri)) return null
  return (
    <NativeWebView
      ref={view}
      originWhitelist={anyAddress}
      onShouldStartLoadWithRequest={isAllowed}
      injectedJavaScript={onLeave && reportLeaving}
      {...props}
      style={[style, hasWhiteGround && { backgroundColor: 'white' }]}
      onLoadEnd={event => {
        const now = originOf(event.nativeEvent.url)
        leave(site => !!site && site !== now)
        onLoadEnd?.(event)
      }}
      onMessage={
        onMessage &&
        (({ nativeEvent }) => {
          const site = originOf(nativeEvent.url)
          if (nativeEvent.data === LEFT) return leave(asker => asker === site)
          // The next page may speak before the end of its load is told.
          if (isGone.current(site)) isGone.current = nobody
          onMessage({ nativeEvent: { ...nativeEvent, site } })
        })
      }
    />
  )
}
