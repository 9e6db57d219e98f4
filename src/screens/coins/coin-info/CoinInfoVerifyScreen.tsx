/*
 * Explains the verified badge for the coin that is selected in the store. The flag isVerified
 * picks both the title and the set of paragraphs, and an unverified coin gets one more paragraph
 * with a link. The screen takes no route parameters, so whoever opens it must have selected the
 * coin beforehand.
 */
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { CONSTANT_URLS } from '@/constants/urls'
import { linkingService } from '@/services/linkingService'
import { FONT } from '@/theme/font'
import { useAppSelector } from '@/utils/store/state'
import { selectedPrivacy } from '../state/coinLookup'

/**
 * Each text is also the React key of its paragraph, so no text may occur twice in a list.
 */
const VERIFIED = [
  'Genuine coins that originate from an external blockchain (Ethereum, Bitcoin, Binance, etc.) are automatically verified.',
  'For user-created coins, the verified tick certifies that this coin is associated with a particular project and is not a duplicate.',
]

/**
 * The last paragraph for unverified coins is not in this list but in the markup below, because it
 * holds a pressable link and these are plain strings.
 */
const UNVERIFIED = [
  'If you are shielding a coin or adding it to your list, look out for the verified symbol to make sure you have the correct coin you are looking for.',
  'On certain blockchains, anyone can create duplicates with the same name and symbol. If an ERC20, BEP20 or BEP2 coin does not have a verified tick, it is likely to be a copy.',
]

/**
 * Shared by the paragraph and the link inside it, so that the link keeps the size and line height
 * of the sentence around it.
 */
const font = { ...FONT.STYLE.normal, fontSize: FONT.SIZE.regular, lineHeight: 24 }

const styles = StyleSheet.create({
  paragraph: { ...font, marginTop: 24 },
  link: { ...font, textDecorationLine: 'underline' },
})

/** What the selected coin's badge, or the lack of it, means. */
const CoinInfoVerifyScreen = () => {
  // A coin without the flag, such as one whose record has not been read, has it undefined and gets
  // the texts for unverified coins.
  const { isVerified } = useAppSelector(selectedPrivacy)
  return (
    <>
      <Header title={isVerified ? 'What is a verified coin?' : 'What is an unverified coin?'} />
      <ScrollViewBorder paddingBottom>
        {(isVerified ? VERIFIED : UNVERIFIED).map(text => (
          <Text key={text} style={styles.paragraph}>
            {text}
          </Text>
        ))}
        {!isVerified && (
          <Text style={styles.paragraph}>
            If an Quorlan coin does not have a verified tick, its creators have not yet gone through the process of{' '}
            <Text role="link" style={styles.link} onPress={() => linkingService.openUrl(CONSTANT_URLS.VERIFIED_COINS)}>
              verifying their coin.
            </Text>
          </Text>
        )}
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(CoinInfoVerifyScreen)
