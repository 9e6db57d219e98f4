import { useRef, useState, type ComponentType } from 'react'
import { StyleSheet } from 'react-native'
import HocWrapper from '@/components/core/HocWrapper'
import View from '@/components/core/View'
import WebView, { type WebViewInstance } from '@/components/core/WebView'
import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import MonitorNavigationBar from '@/screens/web-apps/components/PageBar'
import PageSpinner from '@/screens/web-apps/components/PageSpinner'
import { useParam } from '@/utils/navigation/useNavigation'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    MonitorDetail: { blsKey: string }
  }
}

const styles = StyleSheet.create({ page: { overflow: 'hidden' } })

/** The public page of one validator. */
const MonitorDetailScreen = ({ url }: { url: string }) => {
  const page = useRef<WebViewInstance>(null)
  const [loading, setLoading] = useState(true)

  return (
    <>
      <Header title="Monitor Detail" />
      <View fullFlex borderTop style={styles.page}>
        <WebView
          ref={page}
          source={{ uri: url }}
          hasWhiteGround={!loading}
          allowsBackForwardNavigationGestures
          bounces
          showsVerticalScrollIndicator={false}
          cacheEnabled={false}
          cacheMode="LOAD_NO_CACHE"
          onLoadEnd={() => setLoading(false)}
        />
        {loading && <PageSpinner overdueText="The monitor does not answer. Please reload the page." />}
      </View>
      <MonitorNavigationBar
        onBack={() => page.current?.goBack()}
        onForward={() => page.current?.goForward()}
        onRefresh={() => page.current?.reload()}
      />
    </>
  )
}

const withMonitorUrl = (Screen: ComponentType<{ url: string }>) =>
  function WithMonitorUrl() {
    const blsKey = useParam('MonitorDetail', 'blsKey', '')
    return (
      <HocWrapper>
        <Screen url={CONSTANT_CONFIGS.NODE_MONITOR_DETAIL_URL + encodeURIComponent(blsKey)} />
      </HocWrapper>
    )
  }

export default withLayout_2(withMonitorUrl(MonitorDetailScreen), 'background2')
