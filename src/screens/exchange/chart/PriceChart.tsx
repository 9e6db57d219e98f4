/*
 * Loads the chart page in a web view, waits for its ready message, then reads the pool's candles
 * and posts them to it. Three effects share the work: one finds the page's address, one limits the
 * wait, one reads and draws whenever the page reports or the period, pool or colours change. A
 * failure in any of them ends in a notice with a retry, unless a curve is already drawn.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Notice from '@/components/common/Notice'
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

/** Milliseconds that the page may take to load, and then to report. A browser tells of no frame that failed. */
const LOADING_TIME = 20_000
const REPORTING_TIME = 3000

const styles = StyleSheet.create({
  frame: { width: '100%', height: CHART_HEIGHT },
  spinner: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
})

/** The price of the chart's pool. A web page draws it; the candles are read here and posted to it. */
const PriceChart = () => {
  const dispatch = useAppDispatch()
  const colors = useColors()
  const poolid = useAppSelector(state => poolSelectedSelector(state)?.poolId)
  // The 0 is never used for drawing: without a pool, draw throws before it gets that far.
  const decimals = useAppSelector(state => poolSelectedSelector(state)?.token2.shadeDecimals ?? 0)
  const page = useRef<WebViewInstance>(null)
  const [address, setAddress] = useState('')
  const [isLoaded, setLoaded] = useState(false)
  // A count, since a page that was loaded anew reports again and is empty then.
  const [timesReady, setTimesReady] = useState(0)
  const [period, setPeriod] = useState<PeriodKey>(FIRST_PERIOD)
  const [tries, setTries] = useState(0)
  const [isDrawn, setDrawn] = useState(false)
  /** Why there is no curve. One that was drawn earlier stays in view instead. */
  const [lack, setLack] = useState<'failed' | 'no prices'>()

  // Depends on tries, so a retry also asks for the address again. A failure just shows a toast
  // here; the timer below then brings the notice.
  useEffect(() => {
    Server.getDefault()
      .then(server => setAddress(server.webviewChartServices ?? ''))
      .catch(error => new ExHandler(error).showErrorToast())
  }, [tries])

  // Gives the page 20 seconds to load, and from then on 3 seconds to report. The first report
  // clears the timer. One that comes after the notice still counts, since begin removes the
  // notice.
  useEffect(() => {
    if (timesReady) return
    const timer = setTimeout(() => setLack('failed'), isLoaded ? REPORTING_TIME : LOADING_TIME)
    return () => clearTimeout(timer)
  }, [timesReady, isLoaded, tries])

  useEffect(() => {
    if (!timesReady) return
    // Belongs to this run of the effect. Once the period or pool changes, the cleanup sets it to
    // false, so a slow answer for 1h can't replace the curve of W, nor can its error raise a
    // toast.
    let isStillChosen = true
    const draw = async () => {
      if (!poolid) throw new Error('There is no pool to show. Please choose one on the Trade tab.')
      const client = requireClient(await dispatch(actionGetShadeDexV3Inst()))
      const points = await client.getPriceHistory({ poolid, ...PERIODS[period] })
      if (!isStillChosen) return
      if (!points?.length) return setLack('no prices')
      page.current?.postMessage(chartMessage(points, decimals, colors))
      // An older reason may remain in lack; isDrawn keeps its notice hidden until begin resets
      // both.
      setDrawn(true)
    }
    draw().catch(error => {
      if (!isStillChosen) return
      new ExHandler(error).showErrorToast()
      setLack('failed')
    })
    return () => {
      isStillChosen = false
    }
  }, [timesReady, period, poolid, decimals, colors, dispatch])

  // Zero stops the drawing and starts the wait anew; a higher count than before makes the effect
  // read and post the candles again.
  const begin = (ready: number) => {
    setTimesReady(ready)
    setDrawn(false)
    setLack(undefined)
  }
  // A new value of tries is a new key, so React replaces the web view instead of reusing the
  // failed one. The chosen period survives, as the row of periods is not remounted.
  const tryAgain = () => {
    begin(0)
    setLoaded(false)
    setTries(tries + 1)
  }

  return (
    <>
      <View style={styles.frame}>
        <WebView
          key={tries}
          ref={page}
          source={{ uri: address }}
          incognito
          cacheEnabled={false}
          style={{ backgroundColor: colors.grey9, opacity: isLoaded ? 1 : 0 }}
          onLoad={() => setLoaded(true)}
          onMessage={({ nativeEvent }) => isReadyMessage(nativeEvent.data) && begin(timesReady + 1)}
          onError={() => setLack('failed')}
        />
        {!timesReady && !lack && <LoadingContainer containerStyled={styles.spinner} />}
        {!!lack && !isDrawn && (
          <Notice
            text={lack === 'failed' ? 'The chart could not be loaded.' : 'There are no prices for this period yet.'}
            onRetry={lack === 'failed' ? tryAgain : undefined}
            style={[StyleSheet.absoluteFill, { backgroundColor: colors.grey9 }]}
          />
        )}
      </View>
      <Period handleFetchData={setPeriod} />
    </>
  )
}

export default PriceChart
