import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import SearchIcon from '@/components/icons/SearchIcon'
import { withLayout_2 } from '@/components/layout/withLayout'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useParam } from '@/utils/navigation/useNavigation'
import PageSpinner from '../components/PageSpinner'
import WebPage from '../components/WebPage'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    WebView: { url: string }
  }
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  empty: { flex: 1, justifyContent: 'center', alignItems: 'center', gap: 20 },
  hint: { ...FONT.TEXT.quorlanP1, color: COLORS.lightGrey16, textAlign: 'center' },
})

const NothingOpen = () => (
  <View style={styles.empty}>
    <SearchIcon color={COLORS.lightGrey16} />
    <Text style={styles.hint}>{'Enter a URL to start exploring\napps built on Quorlan.'}</Text>
  </View>
)

/** Shows one web page, such as the faucet, under its address. */
const WebViewScreen = () => {
  // The page opened is kept apart from the address shown: handing the page its own new address would load it twice.
  const [opened] = useState(useParam('WebView', 'url', ''))
  const [shown, setShown] = useState(opened)
  const [isLoading, setIsLoading] = useState(!!opened)
  const stopLoading = () => setIsLoading(false)

  return (
    <>
      <Header title={shown} />
      <View style={styles.body}>
        {opened ? (
          <WebPage url={opened} onLoadEnd={stopLoading} onLoadError={stopLoading} onChangeUrl={setShown} />
        ) : (
          <NothingOpen />
        )}
        {isLoading && <PageSpinner />}
      </View>
    </>
  )
}

export default withLayout_2(WebViewScreen)
