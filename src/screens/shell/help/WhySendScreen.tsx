/*
 * Explains in two fixed paragraphs when Send is the right choice and when Unshield is. The header
 * stands inside the scroll view and so moves away with the text.
 */
import { StyleSheet } from 'react-native'
import ScrollView from '@/components/core/ScrollView'
import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import { FONT } from '@/theme/font'
import TitledParagraphs from '../components/TitledParagraphs'

/**
 * The address prefix 12 is also named in the texts of `WhyReceiveScreen`; the two pages have to
 * agree.
 */
const paragraphs = [
  {
    title: 'Use Send to transfer assets to another Quorlan address',
    text: 'Quorlan addresses all begin with 12. All parties involved are anonymous, and the transaction is privacy-protected from start to finish.',
  },
  {
    title: 'Want to send assets to an external address?',
    text: 'Use the Unshield function on the main Assets screen to exit the Quorlan network. Unshielding turns your assets public again.',
  },
]

/**
 * The page already insets its content by 24 on both sides. The header's own horizontal padding is
 * set to 0 because it would add to that and push the title out of line with the paragraphs.
 */
const styles = StyleSheet.create({
  page: { paddingHorizontal: 24 },
  header: { paddingHorizontal: 0 },
  title: { fontFamily: FONT.NAME.specialBold, fontSize: FONT.SIZE.superMedium },
  text: { fontFamily: FONT.NAME.specialMedium, fontSize: FONT.SIZE.medium },
})

const WhySendScreen = () => (
  <ScrollView paddingBottom contentContainerStyle={styles.page}>
    <Header title="When to use Send ?" style={styles.header} />
    <TitledParagraphs paragraphs={paragraphs} titleStyle={styles.title} textStyle={styles.text} />
  </ScrollView>
)

export default withLayout_2(WhySendScreen, 'background2')
