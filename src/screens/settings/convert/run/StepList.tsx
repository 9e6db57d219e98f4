/*
 * Draws the coins of a run as a scrolling list, each with a marker, a percentage and, after a
 * failure, its message. The lines come from the selector that the run itself takes its coins from,
 * so their order is the order of conversion. Each line looks up its own progress in the store by
 * token id, and the list scrolls whenever the current step moves.
 */
import { useEffect, useRef } from 'react'
import { StyleSheet, useWindowDimensions, View, type FlatList as NativeList } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import FlatList from '@/components/core/FlatList'
import Text from '@/components/core/Text'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { useAppSelector } from '@/utils/store/state'
import { convertCoinsSelector, convertGetConvertStepSelector, type ConvertCoin } from '../state/convertSelectors'

const styles = StyleSheet.create({
  list: { flexGrow: 0 },
  step: { flexDirection: 'row', gap: 12, paddingVertical: 8 },
  marker: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 12, height: 12, borderRadius: 6 },
  texts: { flex: 1 },
  name: { fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.regular, lineHeight: 24 },
  warning: { color: COLORS.orange, fontSize: FONT.SIZE.small, lineHeight: 20 },
})

const Step = ({ step: { key, tokenID, name } }: { step: ConvertCoin }) => {
  const { convertStep, messages, percents } = useAppSelector(convertCoinsSelector)
  const { contrast } = useColors()
  // A coin has no result until its conversion has ended, so the dot goes from the contrast colour
  // to green or red. Results are matched by token id, not by position, because a run may be at any
  // line.
  const result = messages.find(message => message.tokenID === tokenID)
  const backgroundColor = result ? (result.errorMessage ? COLORS.red : COLORS.green) : contrast
  return (
    <View style={styles.step}>
      <View style={styles.marker}>
        {key === convertStep ? <ActivityIndicator size="small" /> : <View style={[styles.dot, { backgroundColor }]} />}
      </View>
      <View style={styles.texts}>
        <Text style={styles.name}>{`${name} (${percents[tokenID] ?? 0}%)`}</Text>
        {!!result?.errorMessage && <Text style={styles.warning}>{result.errorMessage}</Text>}
      </View>
    </View>
  )
}

/** One line for each coin of the run; keeps the one under way in view. */
const StepList = () => {
  const steps = useAppSelector(convertGetConvertStepSelector)
  // Selects the step alone: a new percentage then redraws the lines, which read the whole slice,
  // but not the list around them.
  const convertStep = useAppSelector(state => convertCoinsSelector(state).convertStep)
  // Leaves room for the text and buttons below: in a window 800 high the list grows to 320 at most
  // and scrolls beyond that.
  const maxHeight = useWindowDimensions().height * 0.4
  const list = useRef<NativeList<ConvertCoin>>(null)

  // Gives -1 before and after a run, when `convertStep` is undefined; the effect then leaves the
  // scroll position alone.
  const index = steps.findIndex(({ key }) => key === convertStep)
  useEffect(() => {
    if (index >= 0) list.current?.scrollToIndex({ index, animated: true })
  }, [index])

  return (
    <FlatList
      ref={list}
      style={[styles.list, { maxHeight }]}
      data={steps}
      renderItem={({ item }) => <Step step={item} />}
      // A line that hasn't been drawn yet has no known place.
      onScrollToIndexFailed={failed =>
        list.current?.scrollToOffset({ offset: failed.index * failed.averageItemLength })
      }
    />
  )
}

export default StepList
