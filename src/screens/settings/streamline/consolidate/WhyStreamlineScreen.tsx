/*
 * Explains in plain words what UTXOs are, why many small ones get in the way and when to
 * consolidate. It is static text that reads no state; its one variable part is the limit, taken
 * from the constant that also sets the form's text and the number of fees, so the explanation and
 * the behaviour can't drift apart.
 */
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { FONT } from '@/theme/font'
import { MAX_NO_INPUT_DEFRAGMENT } from '../state/unspentCoins'

/**
 * question is applied after paragraph in the same style array, so its marginBottom of 8 replaces
 * the 20 and the heading sits closer to its answer.
 */
const styles = StyleSheet.create({
  // The usual size doesn't fit a phone.
  title: { fontSize: FONT.SIZE.medium },
  paragraph: { fontSize: FONT.SIZE.regular, lineHeight: 24, marginBottom: 20 },
  question: { ...FONT.STYLE.bold, marginBottom: 8 },
})

/**
 * Reached through handleNavigateWhyStreamline, the question button in the header of the
 * consolidation screen.
 */
const WhyStreamlineScreen = () => (
  <>
    <Header title="More on consolidating UTXOs" titleStyled={styles.title} />
    <ScrollViewBorder>
      <Text3 style={styles.paragraph}>
        Your balance is made of separate pieces, called UTXOs. Each payment you receive adds one, and each one you send
        leaves change. As with cash, the small pieces pile up.
      </Text3>
      <Text3 style={styles.paragraph}>
        {`One transaction can spend at most ${MAX_NO_INPUT_DEFRAGMENT} UTXOs of a coin. With many small ones it takes longer, and a large payment can fail although your balance covers it.`}
      </Text3>
      <Text3 style={styles.paragraph}>
        Consolidating combines them into a few large ones. The coins stay in your keychain; you only pay the network
        fee.
      </Text3>
      <Text style={[styles.paragraph, styles.question]}>How do I know when to consolidate?</Text>
      <Text3 style={styles.paragraph}>
        The wallet tells you when a payment needs too many UTXOs. You can also look at any time: open Consolidate in the
        Settings tab to see the count for each coin.
      </Text3>
    </ScrollViewBorder>
  </>
)

export default withLayout_2(WhyStreamlineScreen)
