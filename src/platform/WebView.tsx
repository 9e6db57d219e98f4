import { useImperativeHandle, useRef, type Ref } from 'react'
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
  source: { uri: string }
  onLoad?: (event: { nativeEvent: { url: string } }) => void
  onLoadEnd?: (event: { nativeEvent: { url: string } }) => void
  onError?: (event: { nativeEvent: { description: string } }) => void
  /** A text that the page sent with `window.ReactNativeWebView.postMessage`. */
  onMessage?: (event: { nativeEvent: { data: string; url: string } }) => void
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

/** A web page inside the app. It loads http and https addresses only. */
export const WebView = ({ ref, ...props }: WebViewProps) => {
  const view = useRef<NativeWebView>(null)
  useImperativeHandle(ref, () => ({
    goBack: () => view.current?.goBack(),
    goForward: () => view.current?.goForward(),
    reload: () => view.current?.reload(),
    postMessage: text => view.current?.postMessage(text),
  }))
  return <NativeWebView ref={view} originWhitelist={['http://*', 'https://*']} {...props} />
}
