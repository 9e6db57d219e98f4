/*
 * Draws a coin's lock terms as rows of amount, reward, term and end date, or a picture with a line
 * of text if there are none. The rows come filtered and sorted from `withLockHistories`, which
 * takes them from the route parameters, so nothing is loaded here.
 */
import { StyleSheet, View } from 'react-native'
import Image from '@/components/core/Image'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { routeNames } from '@/constants/routeNames'
import { coinInputStyles as text } from '@/screens/exchange/components/styles/coinInputStyles'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import RewardLine from '../components/RewardLine'
import type { UserCoinPoolModel } from '../models/userCoinPool'
import { withLockHistories, type LockHistoriesProps } from './withLockHistories'

/**
 * Metro resolves an image `require` when it bundles, so the path has to be a literal string.
 */
const emptyList = require('@/assets/images/icons/empty_list.png')

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  divided: { borderTopWidth: 1, marginTop: 16, paddingTop: 16 },
  empty: { alignItems: 'center', marginTop: 120 },
  picture: { width: 60, height: 60, marginBottom: 16 },
  emptyText: { fontSize: FONT.SIZE.regular },
})

/**
 * Either text may be undefined: a row without `coin` leaves its line blank instead of failing.
 */
const SmallLine = ({ left, right }: { left?: string; right?: string }) => (
  <View style={styles.line}>
    <Text style={text.coinExtra}>{left}</Text>
    <Text style={text.coinExtra}>{right}</Text>
  </View>
)

/**
 * The divider is a top border on every row but the first, so none is drawn above the first or
 * below the last. The colour is set on all rows, but shows only with the width from `divided`.
 */
const Lock = ({ row, isFirst }: { row: UserCoinPoolModel; isFirst: boolean }) => (
  <View testID="provide-lock" style={[!isFirst && styles.divided, { borderTopColor: useColors().border4 }]}>
    <View style={styles.line}>
      <Text style={[text.coinName, text.flex]}>{`${row.displayBalance} ${row.symbol}`}</Text>
      <RewardLine row={row} />
    </View>
    <SmallLine left={row.coin?.displayLockTime} right={row.coin?.displayInterest} />
    <SmallLine left="Term ends" right={row.displayUnlockDate} />
  </View>
)

/** The running lock terms of one coin, as the home has loaded them. */
const LockHistoryList = ({ lockHistories }: LockHistoriesProps) => {
  // The header's back button names a route, so it leads to `PoolV2` whichever screen was open
  // before.
  const { navigate } = useNavigation()
  // The index is enough as a key, as `Lock` keeps no state of its own that could end up at another
  // row.
  return (
    <>
      <Header title="Staking service" onGoBack={() => navigate(routeNames.PoolV2)} />
      <ScrollViewBorder>
        {lockHistories.map((row, index) => (
          <Lock key={index} row={row} isFirst={index === 0} />
        ))}
        {!lockHistories.length && (
          <View style={styles.empty}>
            <Image source={emptyList} style={styles.picture} />
            <Text style={[text.coinExtra, styles.emptyText]}>There is no stake.</Text>
          </View>
        )}
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(withLockHistories(LockHistoryList))
