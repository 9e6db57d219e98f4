import { useEffect, useRef, useState } from 'react'
import { Keyboard, View } from 'react-native'
import WebView, { type WebViewInstance } from '@/components/core/WebView'
import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import { MAIN_WEBSITE } from '@/constants/configs'
import { LocalStore } from '@/services/LocalStore'
import { isAndroid } from '@/theme/platformInfo'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { communityStyles as styles } from '../components/communityStyles'
import PageBar from '../components/PageBar'
import PageSpinner from '../components/PageSpinner'
import { isCommunityPage, MOVED, reportMoves, titleOfPage } from './communityPages'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    Community: { uri?: string | null; showHeader?: boolean }
  }
}

/** One name on every phone: the site shows its pages for small screens to it. */
const USER_AGENT =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 10_3 like Mac OS X) AppleWebKit/602.1.50 (KHTML, like Gecko) CriOS/56.0.2924.75 Mobile/14E5239e Safari/602.1'

/** Android shrinks the screen by its keyboard: what little is left belongs to the page. */
const useRoomForBar = (): boolean => {
  const [hasRoom, setHasRoom] = useState(true)
  useEffect(() => {
    if (!isAndroid()) return
    const listeners = [
      Keyboard.addListener('keyboardDidShow', () => setHasRoom(false)),
      Keyboard.addListener('keyboardDidHide', () => setHasRoom(true)),
    ]
    return () => listeners.forEach(listener => listener.remove())
  }, [])
  return hasRoom
}

/** The community web site. Opened without an address it shows the page that the user saw last in this run of the app. */
const CommunityScreen = () => {
  const { setParams } = useNavigation<'Community'>()
  const asked = useParam('Community', 'uri')
  // A text that is no address would leave the page blank.
  const [given] = useState(asked && /^\w+:/.test(asked) ? asked : null)
  const [uri, setUri] = useState(given ?? '')
  const [shown, setShown] = useState(uri)
  const [visit, setVisit] = useState(0)
  const [isLoading, setIsLoading] = useState(true)
  const [hasLoaded, setHasLoaded] = useState(false)
  const view = useRef<WebViewInstance>(null)
  const canGoBack = useRef(false)
  const hasRoomForBar = useRoomForBar()

  useEffect(() => {
    if (given) return setParams({ uri: null })
    LocalStore.getUriWebviewCommunity().then(
      last => setUri(last || MAIN_WEBSITE),
      () => setUri(MAIN_WEBSITE),
    )
  }, [given, setParams])

  const goBack = () => {
    if (canGoBack.current) return view.current?.goBack()
    canGoBack.current = false
    setUri(MAIN_WEBSITE)
    setVisit(visit + 1)
    setIsLoading(true)
  }

  const refresh = () => {
    setIsLoading(true)
    view.current?.reload()
  }

  return (
    <>
      <Header title={titleOfPage(shown)} />
      <View style={styles.container}>
        {!!uri && (
          <WebView
            // A new address begins a new history.
            key={`${visit} ${uri}`}
            ref={view}
            source={{ uri }}
            userAgent={USER_AGENT}
            injectedJavaScript={reportMoves}
            hasWhiteGround={hasLoaded}
            onLoad={({ nativeEvent }) => {
              setShown(nativeEvent.url)
              setHasLoaded(true)
            }}
            onError={() => setIsLoading(false)}
            onLoadEnd={() => setIsLoading(false)}
            onNavigationStateChange={state => {
              canGoBack.current = state.canGoBack
              // This is told as a load begins, while the page before still shows: too early to vouch for it.
              if (!isCommunityPage(state.url)) setShown(state.url)
              if (state.url.includes('about:blank')) setUri(MAIN_WEBSITE)
            }}
            onMessage={({ nativeEvent: { data, url } }) => {
              if (data === MOVED && isCommunityPage(url)) LocalStore.setUriWebviewCommunity(url).catch(() => undefined)
            }}
          />
        )}
        {isLoading && <PageSpinner />}
      </View>
      {hasRoomForBar && <PageBar onBack={goBack} onForward={() => view.current?.goForward()} onRefresh={refresh} />}
    </>
  )
}

export default withLayout_2(CommunityScreen, 'background2')
