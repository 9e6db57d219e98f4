/*
 * Explains in fixed text why coins are unshielded and what stays private when they leave the
 * network. The coin picker opens it from the question button in its header. It reads no state and
 * takes no props, so a change of wording touches only the list of paragraphs.
 */
import { StyleSheet } from 'react-native'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import TitledParagraphs from '@/screens/shell/components/TitledParagraphs'
import { FONT } from '@/theme/font'

/**
 * Shown in this order. The `\n` in a title is a forced line break, so check the look of a title
 * after rewording it.
 */
const paragraphs = [
  {
    title: 'Use Unshield to send assets to a\nnon-Quorlan address.',
    text: 'Assets are only privacy-protected within the Quorlan network. The transaction leaving the Quorlan chain remains private, so the sender is not disclosed. However, the received transaction will be a normal public transaction, and will be visible on its corresponding block explorer, such as Bitcoin or Ethereum.',
  },
  {
    title: 'Want to send to another Quorlan address?',
    text: 'Simply tap on any coin in the main assets screen to view send and receive options. Your transaction will be completely anonymous from start to finish.',
  },
]

const styles = StyleSheet.create({
  page: { paddingTop: 0 },
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.superMedium },
  text: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular },
})

const WhyUnshieldScreen = () => (
  <>
    <Header title="What is Unshield?" />
    <ScrollViewBorder style={styles.page}>
      <TitledParagraphs paragraphs={paragraphs} titleStyle={styles.title} textStyle={styles.text} />
    </ScrollViewBorder>
  </>
)

export default withLayout_2(WhyUnshieldScreen)
