import { useImperativeHandle } from 'react'
import { View } from 'react-native'
import type { WebViewProps } from '../WebView'

export const fakeWebView = {
  /** Properties of the view drawn last: call its `onLoad`, `onMessage` … to play the page. */
  props: undefined as WebViewProps | undefined,
  /** What the app told the page or the view. */
  calls: [] as string[],
}

export const WebView: typeof import('../WebView').WebView = props => {
  useImperativeHandle(props.ref, () => ({
    goBack: () => void fakeWebView.calls.push('goBack'),
    goForward: () => void fakeWebView.calls.push('goForward'),
    reload: () => void fakeWebView.calls.push('reload'),
    postMessage: text => void fakeWebView.calls.push(`postMessage ${text}`),
  }))
  fakeWebView.props = props
  return <View testID="web-view" style={props.style} />
}
