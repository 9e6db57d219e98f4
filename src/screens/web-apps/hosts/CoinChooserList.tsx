/*
 * Draws a scrolling list of coins to pick from, QIV first. The list itself handles ids only: it
 * merges and filters them, and each item then reads its own coin and loading flag from the store
 * and hands them to a row that merely draws. A tap travels back the same way and reaches the
 * caller as a token id. Nothing here loads a balance; whoever shows the list has to start that.
 */
import { FlatList, StyleSheet, View } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import Text from '@/components/core/Text'
import TouchableScale from '@/components/core/TouchableScale'
import { WALLET } from '@/constants/testIds'
import { QIV_ID } from '@/constants/tokenIds'
import TokenIcon from '@/screens/coins/components/TokenIcon'
import VerifiedText from '@/screens/coins/components/VerifiedText'
import { balanceText } from '@/screens/coins/models/balanceText'
import { isGettingBalance as loadingIds } from '@/screens/coins/state/coinLists'
import { getPrivacyDataByTokenID, type MaybeCoin } from '@/screens/coins/state/coinLookup'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { useAppSelector } from '@/utils/store/state'
import { generateTestId } from '@/utils/text/generateTestId'

/**
 * The names take the free width and the amount at most 45%, so a long number is cut instead of
 * pushing the name out.
 */
const styles = StyleSheet.create({
  list: { paddingHorizontal: 24, paddingVertical: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
  names: { flex: 1 },
  amount: { ...FONT.TEXT.quorlanP1, maxWidth: '45%' },
})

interface CoinChooserRowProps {
  coin: MaybeCoin
  /**
   * While true, a small spinner stands in place of the amount, so an old balance is not shown as
   * current.
   */
  isGettingBalance: boolean
  onPress: () => void
}

const CoinChooserRow = ({ coin, isGettingBalance, onPress }: CoinChooserRowProps) => {
  // A coin that no list has named yet may lack these fields; the defaults keep the row readable
  // and stop "undefined" from being printed.
  const { displayName = 'Quorlan Token', networkName = 'Name', symbol = '' } = coin
  const { subText } = useColors()
  return (
    <TouchableScale style={styles.row} onPress={onPress}>
      <TokenIcon uri={coin.iconUrl} tokenId={coin.tokenId} />
      <View style={styles.names}>
        <VerifiedText text={displayName} isVerified={coin.isVerified} numberOfLines={1} style={FONT.TEXT.quorlanP1} />
        <Text
          numberOfLines={1}
          style={[FONT.TEXT.quorlanP2, { color: subText }]}
          {...generateTestId(WALLET.TOKEN_NAME)}
        >
          {networkName}
        </Text>
      </View>
      {isGettingBalance ? (
        <ActivityIndicator size="small" />
      ) : (
        <Text numberOfLines={1} style={styles.amount} {...generateTestId(WALLET.TOKEN_ITEM_VAL)}>
          {`${balanceText(coin, formatUtils.amount)} ${symbol}`}
        </Text>
      )}
    </TouchableScale>
  )
}

/**
 * Joins one id to the store, so the list need not carry coin data and a row follows its coin while
 * the list is open.
 */
const CoinChooserItem = ({ tokenId, onPress }: { tokenId: string; onPress: () => void }) => {
  const coin = useAppSelector(state => getPrivacyDataByTokenID(state)(tokenId))
  // Selects a yes or no for this id, not the whole array, so the value stays equal when another
  // coin starts or ends loading.
  const isGettingBalance = useAppSelector(state => loadingIds(state).includes(tokenId))
  return <CoinChooserRow coin={coin} isGettingBalance={isGettingBalance} onPress={onPress} />
}

interface CoinChooserListProps {
  tokens: readonly { id: string }[]
  /**
   * Applied after QIV has been put in front, so naming QIV here removes it too.
   */
  excludeTokenIds?: readonly string[]
  onSelectToken: (tokenId: string) => void
}

/** QIV, then the given coins in their order. */
const CoinChooserList = ({ tokens, excludeTokenIds = [], onSelectToken }: CoinChooserListProps) => (
  <FlatList
    data={[...new Set([QIV_ID, ...tokens.map(({ id }) => id)])].filter(id => !excludeTokenIds.includes(id))}
    keyExtractor={id => id}
    contentContainerStyle={styles.list}
    renderItem={({ item: id }) => <CoinChooserItem tokenId={id} onPress={() => onSelectToken(id)} />}
  />
)

export default CoinChooserList
