/*
 * Offers the candle lengths of the price chart as a row of radio buttons and reports a new choice
 * to its parent. The row keeps the marked period in its own state, and the parent looks up the
 * durations in PERIODS by the same key. For example, 1h asks for one-hour candles over seven days,
 * which is 7 × 24 = 168 slots.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

/** The length of one candle and of all, as ISO 8601 durations. */
export const PERIODS = {
  '15m': { period: 'PT15M', intervals: 'P1D' },
  '1h': { period: 'PT1H', intervals: 'P7D' },
  '4h': { period: 'PT4H', intervals: 'P30D' },
  '1d': { period: 'P1D', intervals: 'P60D' },
  W: { period: 'P1W', intervals: 'P1Y' },
}

export type PeriodKey = keyof typeof PERIODS

/**
 * The chart starts its own state from this too. The two must agree, because the row doesn't report
 * its first period.
 */
export const FIRST_PERIOD: PeriodKey = '1d'

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: 24 },
  button: { flex: 1, height: 48, alignItems: 'center', justifyContent: 'center' },
  title: { fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.small },
})

/** The row of periods under the chart. */
const Period = ({ handleFetchData }: { handleFetchData: (period: PeriodKey) => void }) => {
  const { mainText, subText } = useColors()
  const [chosen, setChosen] = useState<PeriodKey>(FIRST_PERIOD)
  const choose = (period: PeriodKey) => {
    // A press on the marked period ends here, without a callback.
    if (period === chosen) return
    setChosen(period)
    handleFetchData(period)
  }
  // Buttons keep the order in which PERIODS declares its keys, and their titles are the keys in
  // upper case.
  return (
    <View accessibilityRole="radiogroup" style={styles.row}>
      {(Object.keys(PERIODS) as PeriodKey[]).map(period => (
        <TouchableOpacity
          key={period}
          accessibilityRole="radio"
          aria-checked={period === chosen}
          style={styles.button}
          onPress={() => choose(period)}
        >
          <Text style={[styles.title, { color: period === chosen ? mainText : subText }]}>{period.toUpperCase()}</Text>
        </TouchableOpacity>
      ))}
    </View>
  )
}

export default Period
