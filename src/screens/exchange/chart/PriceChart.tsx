import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import WebView, { type WebViewInstance } from '@/components/core/WebView'
import LoadingContainer from '@/components/layout/LoadingContainer'
import { ExHandler } from '@/errors/ExHandler'
import { Server } from '@/services/wallet/Server'
import { useColors } from '@/theme/useColors'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { poolSelectedSelector } from '../state/chart/chartSelectors'
import { actionGetShadeDexV3Inst, requireClient } from '../state/client'
import { CHART_HEIGHT, chartMessage, isReadyMessage } from './chartMessages'
import Period, { FIRST_PERIOD, PERIODS, type PeriodKey } from './Period'

const styles = StyleSheet.create({
  frame: { width: '100%', height: CHART_HEIGHT },
  spinner: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
})

/** The price of the chart's pool. A web page draws it; the candles are read here and posted to it. */
const PriceChart = () => {
  const dispatch = useAppDispatch()
  const colors = useColors()
  const poolid = useAppSelector(state => poolSelectedSelector(state)?.poolId)
  const decimals = useAppSelector(state => poolSelectedSelector(state)?.token2.shadeDecimals ?? 0)
  const page = useRef<WebViewInstance>(null)
  const [address, setAddress] = useState('')
  const [isLoaded, setLoaded] = useState(false)
  // A count, since a page that was loaded anew reports again and is empty then.
  const [timesReady, setTimesReady] = useState(0)
  const [period, setPeriod] = useState<PeriodKey>(FIRST_PERIOD)

  useEffect(() => {
    Server.getDefault()
      .then(server => setAddress(server.webviewChartServices ?? ''))
      .catch(error => new ExHandler(error).showErrorToast())
  }, [])

  useEffect(() => {
    if (!timesReady) return
    let isStillChosen = true
    const draw = async () => {
      if (!poolid) throw new Error('There is no pool to show. Please choose one on the Trade tab.')
      const client = requireClient(await dispatch(actionGetShadeDexV3Inst()))
      const points = await client.getPriceHistory({ poolid, ...PERIODS[period] })
      if (isStillChosen && points?.length) page.current?.postMessage(chartMessage(points, decimals, colors))
    }
    draw().catch(error => isStillChosen && new ExHandler(error).showErrorToast())
    return () => {
      isStillChosen = false
    }
  }, [timesReady, period, poolid, decimals, colors, dispatch])

  return (
    <>
      <View style={styles.frame}>
        <WebView
          ref={page}
          source={{ uri: address }}
          incognito
          cacheEnabled={false}
          style={{ backgroundColor: colors.grey9, opacity: isLoaded ? 1 : 0 }}
          onLoad={() => setLoaded(true)}
          onMessage={({ nativeEvent }) => isReadyMessage(nativeEvent.data) && setTimesReady(count => count + 1)}
        />
        {!timesReady && <LoadingContainer containerStyled={styles.spinner} />}
      </View>
      <Period handleFetchData={setPeriod} />
    </>
  )
}

export default PriceChart
