/*
 * Shows the log entries kept in the performance slice on a board above the app, with buttons to
 * copy, clear and close them. The slice's `toggle` chooses between the full board and a lone
 * button in the corner that opens it. Outside debug mode nothing is drawn, though the hooks still
 * run.
 */
import { ScrollView, StyleSheet, View } from 'react-native'
import BtnClose from '@/components/buttons/BtnClose'
import ButtonTyni from '@/components/buttons/ButtonTyni'
import { clipboard } from '@/components/copy-qr/clipboard'
import Text from '@/components/core/Text'
import { copyText } from '@/platform/clipboard'
import { isDebug } from '@/startConfig'
import { UTILS } from '@/theme/utils'
import { inBackground } from '@/utils/async/inBackground'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { DEV_TEST_TOGGLE_TRADE, devSelector } from '../state/devSlice'
import { actionClearPerformance, actionToggle, performanceSelector, type LogEntry } from '../state/performanceSlice'

const styles = StyleSheet.create({
  board: {
    position: 'absolute',
    bottom: 50,
    alignSelf: 'center',
    padding: 12,
    borderRadius: 13,
    backgroundColor: 'rgba(0, 0, 0, 0.8)',
  },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', alignItems: 'center', gap: 8 },
  closed: { position: 'absolute', bottom: 25, right: 25 },
  text: { color: '#03A66D' },
})

/**
 * Gives an object one line per property and anything else a single line: `{ fee: 100 }` becomes
 * "fee: 100", while null becomes "Desc: null". Null needs its own check because its `typeof` is
 * also 'object'. A nested object shows only as "[object Object]".
 */
const lines = (desc: unknown): string =>
  typeof desc === 'object' && desc !== null
    ? Object.entries(desc)
        .map(([name, value]) => `${name}: ${String(value)}`)
        .join('\n')
    : `Desc: ${String(desc)}`

/**
 * A tap on the description copies it as JSON, which keeps the nested values that the shown text
 * loses; a failed copy is ignored. The id is the entry's position in the list, not a lasting name.
 */
const Entry = ({ entry: { title, desc, time }, index }: { entry: LogEntry; index: number }) => (
  <>
    <Text style={styles.text}>{`\nid: ${index}\n${title}`}</Text>
    <Text style={styles.text} onPress={() => void copyText(JSON.stringify(desc)).catch(() => undefined)}>
      {lines(desc)}
    </Text>
    <Text style={styles.text}>{time}</Text>
  </>
)

/** The developer log, floating over every screen in developer mode. */
const AppLogOverlay = () => {
  const dispatch = useAppDispatch()
  const { data, toggle } = useAppSelector(performanceSelector)
  const logsTrade = useAppSelector(devSelector)[DEV_TEST_TOGGLE_TRADE]
  // Stands below the hooks, because React needs the same hooks in the same order at every render.
  if (!isDebug()) return null

  // The board is there from the start; the older trade's calculators are not.
  const logTrade = async () => {
    const { actionLogTradeData } = await import('@/screens/legacy-exchange/state/trade/actionLogTradeData')
    dispatch(actionLogTradeData())
  }

  // One button serves both states: it closes the open board and opens the closed one.
  const close = <BtnClose onPress={() => dispatch(actionToggle())} />
  if (!toggle) return <View style={styles.closed}>{close}</View>
  // The size is worked out at render and not in the style sheet, which is built once when the
  // module loads.
  return (
    <View style={[styles.board, { width: UTILS.screenWidth() - 50, height: UTILS.screenHeight() * 0.3 }]}>
      <View style={styles.buttons}>
        {logsTrade && <ButtonTyni title="Log Trade" onPress={() => inBackground(logTrade())} />}
        <ButtonTyni title="Copy" onPress={() => void clipboard.set(JSON.stringify(data))} />
        <ButtonTyni title="Clear" onPress={() => dispatch(actionClearPerformance())} />
        {close}
      </View>
      <ScrollView>
        {data.map((entry, index) => (
          <Entry key={index} entry={entry} index={index} />
        ))}
      </ScrollView>
    </View>
  )
}

export default AppLogOverlay
