/*
 * Draws the scrolling body of the home, with one row per group of coins. Pulling down calls
 * `onRefresh` and the spinner follows `loading`, so the parent owns both the load and its state.
 * Taps on a holding leave for the migration or the lock history and take the needed data along as
 * params.
 */
import RefreshControl from '@/components/core/RefreshControl'
import ScrollView from '@/components/core/ScrollView'
import Text from '@/components/core/Text'
import { routeNames } from '@/constants/routeNames'
import { coinInputStyles } from '@/screens/exchange/components/styles/coinInputStyles'
import { globalStyles } from '@/theme/globalStyles'
import { useNavigation } from '@/utils/navigation/useNavigation'
import type { PoolDataProps } from '../components/withPoolData'
import type { PoolCoinConfig } from '../models/poolConfig'
import { HoldingRow, OfferRow } from './homeRows'
import { provideHomeStyles as styles } from './provideHomeStyles'

/**
 * `coins` holds single terms, while `groupedCoins` has merged the terms of a coin. The migration
 * gets the single ones, because it filters them for locked QIV terms itself.
 */
interface CoinListProps extends Pick<
  PoolDataProps,
  'withdrawable' | 'groupedCoins' | 'groupedUserData' | 'userData' | 'loading'
> {
  /** Every term on offer. */
  coins: PoolCoinConfig[]
  showNote: boolean
  onRefresh: () => void
}

/** What the user has in the pool or, while that is nothing, what the pool offers. */
const ProvideHomeCoinList = ({
  withdrawable,
  groupedCoins,
  groupedUserData,
  userData = [],
  loading,
  coins,
  showNote,
  onRefresh,
}: CoinListProps) => {
  const { navigate } = useNavigation()
  return (
    <ScrollView
      testID="provide-list"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[globalStyles.defaultPaddingHorizontal, styles.list]}
      refreshControl={<RefreshControl refreshing={loading} onRefresh={onRefresh} />}
    >
      {withdrawable
        ? groupedUserData.map(row => {
            // `locked` belongs in the key because a coin can be held both flexibly and locked,
            // which gives two rows with the same id. A row without `coin` is not drawn, since the
            // lock history takes that coin as a param.
            const { id, locked, coin } = row
            return (
              coin && (
                <HoldingRow
                  key={`${id} ${locked}`}
                  row={row}
                  onMigrate={() => navigate(routeNames.PoolV2ProvideMigrateInput, { data: row, coins })}
                  onViewDetails={() => navigate(routeNames.PoolV2ProvideLockHistory, { coin, userData })}
                />
              )
            )
          })
        : groupedCoins.map(coin => <OfferRow key={`${coin.id} ${coin.locked}`} coin={coin} />)}
      {showNote && <Text style={coinInputStyles.coinExtra}>Rates subject to change at any time.</Text>}
    </ScrollView>
  )
}

export default ProvideHomeCoinList
