import { useRef, useState } from 'react'
import MessageBox from '@/components/common/MessageBox'
import WebView, { type WebViewInstance } from '@/components/core/WebView'
import PageBar from './PageBar'

interface WebPageProps {
  url: string
  onLoadEnd: () => void
  onLoadError: () => void
  /** Gets the address of each page that has loaded. */
  onChangeUrl: (url: string) => void
}

/** A web page with the bar to walk through its history. The page learns nothing of the wallet. */
const WebPage = ({ url, onLoadEnd, onLoadError, onChangeUrl }: WebPageProps) => {
  const view = useRef<WebViewInstance>(null)
  const [hasFailed, setHasFailed] = useState(false)

  if (hasFailed) {
    return (
      <MessageBox
        type="warning"
        text={`We can not open "${url}". Please make sure you are using a correct shadeApp URL.`}
      />
    )
  }
  return (
    <>
      <WebView
        ref={view}
        source={{ uri: url }}
        cacheEnabled={false}
        cacheMode="LOAD_NO_CACHE"
        bounces
        allowsBackForwardNavigationGestures
        onLoad={({ nativeEvent }) => {
          onChangeUrl(nativeEvent.url)
          onLoadEnd()
        }}
        onError={() => {
          setHasFailed(true)
          onLoadError()
        }}
      />
      <PageBar
        onBack={() => view.current?.goBack()}
        onForward={() => view.current?.goForward()}
        onRefresh={() => view.current?.reload()}
      />
    </>
  )
}

export default WebPage
