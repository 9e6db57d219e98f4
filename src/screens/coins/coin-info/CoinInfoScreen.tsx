import { StyleSheet } from 'react-native'
import BtnInfo from '@/components/buttons/BtnInfo'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import Row from '@/components/layout/Row'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import TokenBasic from '../components/TokenBasic'
import { styled } from '../components/tokenStyles'
import CoinInfoRow from './CoinInfoRow'
import { enhanceCoinInfo, type CoinInfoProps } from './enhanceCoinInfo'

const styles = StyleSheet.create({
  badgeLine: { marginTop: 12, marginBottom: 16 },
  none: { textAlign: 'center' },
  badge: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular },
})

/** Where the selected coin comes from, and who is behind it. */
const CoinInfoScreen = ({ infosFactories, tokenId, isVerified, handlePressVerifiedInfo }: CoinInfoProps) => (
  <>
    <Header title="Coin info" />
    <ScrollViewBorder paddingBottom>
      <TokenBasic
        tokenId={tokenId}
        styledContainerName={styled.wide}
        styledName={styled.wide}
        styledSymbol={styled.wide}
      />
      {tokenId ? (
        <Row centerVertical style={styles.badgeLine}>
          <Text style={[styles.badge, { color: isVerified ? COLORS.green : COLORS.orange }]}>
            {isVerified ? 'Verified' : 'Unverified'}
          </Text>
          <BtnInfo accessibilityLabel="About verified coins" onPress={handlePressVerifiedInfo} />
        </Row>
      ) : (
        <Text style={styles.none}>Open a coin in your wallet to see its details.</Text>
      )}
      {infosFactories.map(fact => (
        <CoinInfoRow key={fact.label} {...fact} />
      ))}
    </ScrollViewBorder>
  </>
)

export default withLayout_2(enhanceCoinInfo(CoinInfoScreen))
