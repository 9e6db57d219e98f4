/*
 * Lets the user merge the UTXOs of the selected coin and shows how that went. useStreamLine
 * supplies the counts, the fee rows and the press handler, and Body turns them into one of four
 * views: loading, complete, in process, or the form. A press starts the consolidation; once that
 * is recorded, isPending moves Body from the form to an outcome. On the way back, StreamlineScreen
 * drops the outdated counts and asks for a new check through the two callbacks that withStreamLine
 * hands in.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { countCoinMoves } from 'chain-sdk'
import BtnQuestionDefault from '@/components/buttons/BtnQuestionDefault'
import ButtonBasic from '@/components/buttons/ButtonBasic'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import View from '@/components/core/View'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import LoadingTxModal from '@/components/modals/LoadingTxModal'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { FONT } from '@/theme/font'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import CoinsLoading from '../components/CoinsLoading'
import { listStyles } from '../components/listStyles'
import { actionConditionConsolidate } from '../state/streamlineActions'
import { hasCheckFailedSelector, streamlineConsolidateSelector } from '../state/streamlineSelectors'
import { MAX_NO_INPUT_DEFRAGMENT } from '../state/unspentCoins'
import { useStreamLine } from './useStreamLine'
import { withStreamLine, type StreamLineProps } from './withStreamLine'

const question = require('@/assets/images/icons/question_gray.png')

const styles = StyleSheet.create({
  help: { padding: 8 },
  text: { fontSize: FONT.SIZE.regular, lineHeight: 24, marginBottom: 16 },
  button: { marginTop: 8, marginBottom: 32 },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: 16 },
  value: { flexShrink: 1, textAlign: 'right' },
  outcome: { flex: 1, justifyContent: 'center', padding: 24 },
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.superMedium, lineHeight: 28, marginBottom: 12 },
  centered: { textAlign: 'center' },
})

const Outcome = ({ title, text }: { title: string; text: string }) => (
  <View borderTop style={styles.outcome}>
    <Text style={[styles.title, styles.centered]}>{title}</Text>
    <Text3 style={[styles.text, styles.centered]}>{text}</Text3>
  </View>
)

/**
 * The conditions are tried from top to bottom and the first that fits decides. The form is
 * therefore reached only when counts are at hand, some coin is over the limit and no consolidation
 * is pending.
 */
const Body = ({ symbol, streamLine }: { symbol: string; streamLine: ReturnType<typeof useStreamLine> }) => {
  const { isFetchingUTXOS, hasExceededMaxInputQIV, isPending, isFetching, noUTXOS, hookFactories } = streamLine
  const { isLoading } = useAppSelector(streamlineConsolidateSelector)
  const hasFailed = useAppSelector(hasCheckFailedSelector)
  const dispatch = useAppDispatch()

  // isLoading means that the account has no counts. After a failed first check isFetchingUTXOS is
  // false again but isLoading still holds, which keeps the retry on display. If earlier counts
  // exist, a failed check falls through to them instead.
  if (isFetchingUTXOS || isLoading) {
    return (
      <View borderTop style={listStyles.sheet}>
        <CoinsLoading hasFailed={hasFailed} onRetry={() => void dispatch(actionConditionConsolidate())} />
      </View>
    )
  }
  // hasExceededMaxInputQIV looks at the coins of the account together, noUTXOS at the selected
  // one. With a limit of 30, a pending consolidation counted at 31 UTXOs goes on to the text
  // below, while one counted at 30 ends here.
  if (!hasExceededMaxInputQIV || (isPending && noUTXOS <= MAX_NO_INPUT_DEFRAGMENT))
    return <Outcome title="Consolidation complete." text="You’re now running at peak efficiency." />
  if (isPending) {
    const text = `Your remaining UTXOs: ${noUTXOS}. Please make another consolidation after this one is complete.`
    return <Outcome title="Consolidation in process." text={text} />
  }
  return (
    <ScrollViewBorder>
      <Text3 style={styles.text}>Consolidate your UTXOs to ensure successful transactions of any amount.</Text3>
      <Text3 style={styles.text}>
        {`There are ${noUTXOS} UTXOs ${symbol} in this keychain. You can consolidate ${MAX_NO_INPUT_DEFRAGMENT} UTXOs ${symbol} at a time.`}
      </Text3>
      <ButtonBasic
        seenFirst
        title="Consolidate"
        btnStyle={styles.button}
        disabled={streamLine.shouldDisabledForm}
        onPress={() => void streamLine.handleDefragmentNativeCoin()}
      />
      {hookFactories.map(({ title, desc }, index) => (
        <View key={index} style={styles.line}>
          <Text3 style={styles.text}>{title}</Text3>
          <Text style={[styles.text, styles.value]}>{desc}</Text>
        </View>
      ))}
      {isFetching && <LoadingTxModal />}
    </ScrollViewBorder>
  )
}

/** Consolidates the selected coin. Its counts are those of the last check. */
const StreamlineScreen = ({ onClearData, handleFetchData }: StreamLineProps) => {
  const { goBack } = useNavigation()
  const symbol = useAppSelector(state => selectedPrivacy(state).symbol ?? '')
  const streamLine = useStreamLine()
  // The function itself is passed, so React calls it for the first render and keeps the result.
  // onGoBack compares that number with a fresh one to see whether coins moved in the meantime.
  const [moves] = useState(countCoinMoves)

  const onGoBack = () => {
    // Clearing empties the counts, so isLoading holds until the next check delivers, and figures
    // from before the consolidation aren't taken for current ones.
    if (streamLine.isPending) onClearData()
    // Without an answer, too, coins may have been consolidated. A mere return to the app costs one more check.
    if (streamLine.isPending || countCoinMoves() > moves) handleFetchData?.()
    goBack()
  }

  return (
    <>
      <Header
        title={`Consolidate ${symbol}`}
        customHeaderTitle={
          <BtnQuestionDefault icon={question} style={styles.help} onPress={streamLine.handleNavigateWhyStreamline} />
        }
        onGoBack={onGoBack}
      />
      <Body symbol={symbol} streamLine={streamLine} />
    </>
  )
}

/**
 * withStreamLine is the outer wrapper: without counts it renders neither the layout nor the
 * screen, and useStreamLine doesn't run.
 */
export default withStreamLine(withLayout_2(StreamlineScreen))
