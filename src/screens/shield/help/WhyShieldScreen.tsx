/*
 * Shows a fixed explanation of shielding and of the two ways in which the original coins are held.
 * It takes no props, reads no state and loads nothing, so a change of wording is made directly in
 * the markup.
 */
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { FONT } from '@/theme/font'

const { STYLE, SIZE } = FONT

/**
 * Line heights are derived from the font size plus 7, so they follow when the theme's sizes
 * change. The spread of `STYLE.medium` comes first, which lets the values after it win.
 */
const styles = StyleSheet.create({
  page: { paddingTop: 24 },
  heading: { ...STYLE.medium, fontSize: SIZE.medium, lineHeight: SIZE.medium + 7, marginBottom: 5 },
  paragraph: { ...STYLE.medium, fontSize: SIZE.regular, lineHeight: SIZE.regular + 7, marginBottom: 22 },
})

/**
 * JSX folds a line break inside running text into one space, so the long paragraphs can be wrapped
 * anywhere between words without changing what is shown.
 */
const WhyShieldScreen = () => (
  <>
    <Header title="Why Shield?" />
    <ScrollViewBorder contentContainerStyle={styles.page}>
      <Text3 style={styles.paragraph}>
        To transact anonymously, first you have to shield your crypto. When you send coins to be shielded, an identical
        – but 100% private – version is generated. If you withdraw your coins from the Quorlan network, this privacy
        version will be burned, and the original will be returned. All original coins are stored safely using the
        methods below:
      </Text3>
      <Text style={styles.heading}>Trustless bridge for Ethereum</Text>
      <Text3 style={styles.paragraph}>
        For ETH and all ERC20 tokens, your crypto is safely secured in a trustless smart contract.
      </Text3>
      <Text style={styles.heading}>Portal for Bitcoin and Binance Smart Chain</Text>
      <Text3 style={styles.paragraph}>
        Decentralized custodians hold deposited tokens, supplying collateral as a bond. Portal is designed as a general
        bridge, and will continue to branch out to any blockchains that need privacy.
      </Text3>
    </ScrollViewBorder>
  </>
)

export default withLayout_2(WhyShieldScreen)
