import { useEffect, useImperativeHandle, useRef, type Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { WebView as NativeWebView } from 'react-native-webview'

/** What a screen may tell the page and the view. */
export interface WebViewHandle {
  goBack: () => void
  goForward: () => void
  reload: () => void
  /** The page gets it as a "message" event. */
  postMessage: (text: string) => void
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
   */
  onMessage?: (event: { nativeEvent: { data: string; url: string; origin?: string } }) => void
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
  style?: StyleProp<ViewStyle>
  containerStyle?: StyleProp<ViewStyle>
}

// The package's own list of allowed addresses would hand all others to the system, so that a page could open other apps.
const anyAddress = ['*']
const isWebAddress = (url: string) => /^https?:/i.test(url)
const isAllowed = ({ url, isTopFrame }: { url: string; isTopFrame: boolean }) =>
  isTopFrame === false || isWebAddress(url)

/** A web page inside the app. It loads http and https addresses only. */
export const WebView = ({ ref, ...props }: WebViewProps) => {
  const view = useRef<NativeWebView>(null)
  useImperativeHandle(ref, () => ({
    goBack: () => view.current?.goBack(),
    goForward: () => view.current?.goForward(),
    reload: () => view.current?.reload(),
    postMessage: text => view.current?.postMessage(text),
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
  return <NativeWebView ref={view} originWhitelist={anyAddress} onShouldStartLoadWithRequest={isAllowed} {...props} />
}
