/*
 * Shows the details of the coin that is selected in the store. The wrapper enhanceCoinInfo
 * supplies the coin's id, its flags and its list of facts, and this view only chooses what to
 * draw. Without an id there is a hint to open a coin; with an id but no record there is a notice
 * about loading; otherwise the name and badge appear. The rows of facts follow in each case.
 */
import { StyleSheet } from 'react-native'
import BtnInfo from '@/components/buttons/BtnInfo'
import Notice from '@/components/common/Notice'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import Row from '@/components/layout/Row'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { inBackground } from '@/utils/async/inBackground'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import TokenBasic from '../components/TokenBasic'
import { styled } from '../components/tokenStyles'
import { loadMissingLists } from '../state/tokenActions'
import { listsRead } from '../state/tokenSelectors'
import CoinInfoRow from './CoinInfoRow'
import { enhanceCoinInfo, type CoinInfoProps } from './enhanceCoinInfo'

const styles = StyleSheet.create({
  badgeLine: { marginTop: 12, marginBottom: 16 },
  none: { textAlign: 'center' },
  badge: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular },
})

/** Stands for the name and the badge while the coin's record is missing, and loads it. */
const UnreadNotice = () => {
  // Needs nothing from its parent: once isUnread turns false, the screen replaces this notice with
  // the name and badge.
  const dispatch = useAppDispatch()
  // Only the state 'loading' counts as under way. Any other state, with the record still missing,
  // is shown as a failure that can be retried.
  const isLoading = useAppSelector(state => listsRead(state) === 'loading')
  if (isLoading) return <Notice text="Loading this coin’s details …" />
  const retry = () => inBackground(dispatch(loadMissingLists()))
  return <Notice text="This coin’s details could not be loaded." onRetry={retry} />
}

/**
 * Drawn only for a coin whose record is there, as an unread one would otherwise be called
 * unverified: isVerified defaults to false.
 */
const NameAndBadge = ({ tokenId, isVerified, handlePressVerifiedInfo }: CoinInfoProps) => (
  <>
    <TokenBasic
      tokenId={tokenId}
      styledContainerName={styled.wide}
      styledName={styled.wide}
      styledSymbol={styled.wide}
    />
    <Row centerVertical style={styles.badgeLine}>
      <Text style={[styles.badge, { color: isVerified ? COLORS.green : COLORS.orange }]}>
        {isVerified ? 'Verified' : 'Unverified'}
      </Text>
      <BtnInfo accessibilityLabel="About verified coins" onPress={handlePressVerifiedInfo} />
    </Row>
  </>
)

/** Where the selected coin comes from, and who is behind it. */
const CoinInfoScreen = (props: CoinInfoProps) => {
  // The labels of the facts serve as keys of the rows, so two facts must not share one.
  const { infosFactories, tokenId, isUnread } = props
  return (
    <>
      <Header title="Coin info" />
      <ScrollViewBorder paddingBottom>
        {!tokenId && <Text style={styles.none}>Open a coin in your wallet to see its details.</Text>}
        {!!tokenId && (isUnread ? <UnreadNotice /> : <NameAndBadge {...props} />)}
        {infosFactories.map(fact => (
          <CoinInfoRow key={fact.label} {...fact} />
        ))}
      </ScrollViewBorder>
    </>
  )
}

/**
 * The layout is the outer wrapper and enhanceCoinInfo the inner one, so the layout gets none of
 * the coin's props.
 */
export default withLayout_2(enhanceCoinInfo(CoinInfoScreen))
