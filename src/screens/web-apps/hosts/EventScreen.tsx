/*
 * Shows an event's page under a header that names its site and holds a coin chooser. One host
 * record feeds both sides: the chooser changes the selected coin in it, and the page receives the
 * same record. A spinner lies over the page until it reports either a load or an error.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import { useParam } from '@/utils/navigation/useNavigation'
import { addressOf, siteOf } from '../bridge/addressOf'
import ShadeAppPage from '../bridge/ShadeAppPage'
import PageSpinner from '../components/PageSpinner'
import ShadeAppCoinChooser from './ShadeAppCoinChooser'
import { useShadeAppHost } from './useShadeAppHost'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    Event: { data?: { url?: string } }
  }
}

const styles = StyleSheet.create({ body: { flex: 1 } })

/** A campaign's page, for which the user can choose the coin. */
const EventScreen = () => {
  // State keeps the address of the first render; later changes of the route's parameter do not
  // move the open page.
  const [url] = useState(addressOf(useParam('Event', 'data')?.url))
  // Without an address no load would ever end, so the spinner does not start.
  const [isLoading, setIsLoading] = useState(!!url)
  const stopLoading = () => setIsLoading(false)
  const host = useShadeAppHost()

  return (
    <>
      <Header
        title={siteOf(url, 20)}
        rightHeader={
          <ShadeAppCoinChooser selectedPrivacy={host.selectedPrivacy} onSelect={host.onSelectPrivacyToken} />
        }
      />
      <View style={styles.body}>
        <ShadeAppPage url={url} {...host} onLoadEnd={stopLoading} onLoadError={stopLoading} />
        {isLoading && <PageSpinner />}
      </View>
    </>
  )
}

export default withLayout_2(EventScreen, 'background2')
