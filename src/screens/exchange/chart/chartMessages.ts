import type { PricePoint } from 'chain-sdk'
import type { Palette } from '@/theme/palette'
import { ScreenWidth } from '@/theme/screenDimensions'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { Decimal } from '@/utils/numbers/decimal'
import { formatUtils } from '@/utils/numbers/formatUtils'

// What the app and the chart page tell each other. The options are named as the page's library names them.

export const CHART_HEIGHT = 250

export const isReadyMessage = (text: string): boolean => {
  try {
    return (JSON.parse(text) as { initted?: unknown } | null)?.initted === true
  } catch {
    return false
  }
}

/** The digits that the lowest price needs. */
const precisionOf = (points: readonly PricePoint[], decimals: number): number => {
  const lows = points.map(({ low }) => low).filter(Number.isFinite)
  return formatUtils.getDecimalsFromHumanAmount(lows.length ? Math.min(...lows) : 0) || decimals
}

/** Tells the page to draw these points. `decimals` are those of the coin that the prices are in. */
export const chartMessage = (points: readonly PricePoint[], decimals: number, colors: Palette): string => {
  const candles = points.map(point => ({
    ...point,
    time: point.timestamp,
    value: convertUtils.toHumanAmountVer2(new Decimal(point.high).plus(point.low).div(2), decimals),
  }))
  const precision = precisionOf(points, decimals)
  const scale = { timeVisible: true, visible: true, borderColor: colors.grey8 }
  const lines = { color: colors.grey8, visible: true }
  const area = { topColor: colors.ctaMain, bottomColor: colors.ctaMain01, lineColor: colors.ctaMain, lineWidth: 2 }
  const chartConfigs = {
    lwChartConfigs: { width: ScreenWidth, height: CHART_HEIGHT },
    lwChartOptions: {
      timeScale: scale,
      rightPriceScale: scale,
      layout: { backgroundColor: colors.grey9, textColor: colors.against },
      grid: { vertLines: lines, horzLines: lines },
    },
    areaStickConfigs: area,
    areaStickOptions: { ...area, priceFormat: { precision, minMove: 1 / 10 ** precision } },
    type: 'area',
  }
  return `configsChart|${JSON.stringify({ chartConfigs, candles })}`
}
