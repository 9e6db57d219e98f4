import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { noteCoinsMoved } from 'chain-sdk'
import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import { useParam } from '@/utils/navigation/useNavigation'
import { addressOf, siteOf } from '../bridge/addressOf'
import ShadeAppPage from '../bridge/ShadeAppPage'
import { containerStyle as styles } from '../bridge/shadeAppStyles'
import PageSpinner from '../components/PageSpinner'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    WebView: { url: string }
  }
}

/** Shows one web page, such as the faucet, under its address. The page learns of no account or coin. */
const WebViewScreen = () => {
  // The page opened is kept apart from the address shown: handing the page its own new address would load it twice.
  const [opened] = useState(addressOf(useParam('WebView', 'url')))
  const [shown, setShown] = useState(opened)
  const [isLoading, setIsLoading] = useState(!!opened)
  const stopLoading = () => setIsLoading(false)
  // The faucet tells the wallet nothing of what it has paid: balances that were kept meanwhile no longer count.
  useEffect(() => noteCoinsMoved, [])

  return (
    <>
      <Header title={siteOf(shown, 24)} />
      <View style={styles.body}>
        <ShadeAppPage
          url={opened}
          hasWhiteGround={!isLoading}
          onLoadEnd={stopLoading}
          onLoadError={stopLoading}
          onChangeUrl={setShown}
        />
        {isLoading && <PageSpinner />}
      </View>
    </>
  )
}

export default withLayout_2(WebViewScreen, 'background2')
