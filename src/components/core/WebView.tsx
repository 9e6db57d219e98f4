/*
 * Puts the platform's web view behind a handle of its own, which passes each call on through an
 * inner ref. The ref is looked up at the time of the call, so calls made before the web view
 * exists do nothing.
 */
import { useImperativeHandle, useRef, type Ref, type RefObject } from 'react'
import { WebView as PlatformWebView, type WebViewProps as PlatformProps, type WebViewHandle } from '@/platform/WebView'

export interface WebViewInstance extends WebViewHandle {
  /** The platform's web view; `current` is set once it exists. */
  webViewRef: RefObject<WebViewHandle | null>
}

export interface WebViewProps extends Omit<PlatformProps, 'ref'> {
  ref?: Ref<WebViewInstance>
}

/** A web page inside a screen. */
const WebView = ({ ref, ...props }: WebViewProps) => {
  const webViewRef = useRef<WebViewHandle>(null)
  // Without a dependency list the handle is made anew on each render, so its identity is nothing
  // to rely on; `webViewRef` stays the same object.
  useImperativeHandle(ref, () => ({
    webViewRef,
    goBack: () => webViewRef.current?.goBack(),
    goForward: () => webViewRef.current?.goForward(),
    reload: () => webViewRef.current?.reload(),
    postMessage: (text, site) => webViewRef.current?.postMessage(text, site),
  }))
  return <PlatformWebView ref={webViewRef} {...props} />
}

export default WebView
