/*
 * Shows two fixed paragraphs on receiving inside and outside the network, in a scroll view.
 * Nothing is loaded; only the background is chosen while rendering, from the theme's colours.
 */
import { StyleSheet } from 'react-native'
import ScrollView from '@/components/core/ScrollView'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import TitledParagraphs from '../components/TitledParagraphs'

/**
 * The texts state rules of the product, such as addresses that begin with 12 and the 60 minutes
 * that a one-time address lasts. They are plain words tied to no constant, so a change of such a
 * rule has to be made here by hand.
 */
const paragraphs = [
  {
    title: 'What does in-network mean?',
    text: 'Receiving in-network simply means receiving shadeCoins (shadeBTC, shadeETH, etc.) from another Quorlan wallet address. All Quorlan addresses follow this format: 12xxxxxetc.',
  },
  {
    title: 'What does out-network mean? ',
    text: 'When you receive out-network, you are choosing to receive a public coin anonymously. Let’s say you want to anonymize your trading funds. This feature allows you to receive your BTC as shadeBTC (privacy Bitcoin). You simply have to select the currency you wish to receive, and use the one-time address generated (not linked to your Quorlan address). Note that this receive address will expire after 60 minutes.',
  },
]

const styles = StyleSheet.create({
  page: { paddingHorizontal: 24 },
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.medium },
  text: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.regular },
})

/** Stands under the stack's header. */
const WhyReceiveScreen = () => (
  <ScrollView paddingBottom contentContainerStyle={styles.page} style={{ backgroundColor: useColors().background2 }}>
    <TitledParagraphs paragraphs={paragraphs} titleStyle={styles.title} textStyle={styles.text} />
  </ScrollView>
)

export default WhyReceiveScreen
