/*
 * Draws a row's reward, right-aligned, behind the QIV symbol. A locked row gets the sum icon in
 * front.
 */
import { StyleSheet, View } from 'react-native'
import QIVSymbol from '@/components/common/QIVSymbol'
import Text from '@/components/core/Text'
import { coinInputStyles } from '@/screens/exchange/components/styles/coinInputStyles'
import { useColors } from '@/theme/useColors'
import type { UserCoinPoolModel } from '../models/userCoinPool'
import { SumIconComp } from './lockTerm'

const styles = StyleSheet.create({ line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' } })

/** What a row has earned, in QIV. */
const RewardLine = ({ row }: { row: Pick<UserCoinPoolModel, 'locked' | 'displayReward'> }) => {
  // One style for both symbol and number, so that their colours can't differ.
  const accent = { color: useColors().blue1 }
  // The no-break space keeps the symbol and the number from being parted at a line end.
  return (
    <View style={styles.line}>
      {row.locked && <SumIconComp />}
      <Text style={[coinInputStyles.coinInterest, accent]}>
        <QIVSymbol style={accent} />
        {`\u00a0${row.displayReward}`}
      </Text>
    </View>
  )
}

export default RewardLine
