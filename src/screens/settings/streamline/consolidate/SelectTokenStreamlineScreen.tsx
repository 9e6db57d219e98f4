/*
 * Lists the account's coins for consolidation and opens the one that is pressed. The entries and
 * both progress flags come from the store, while the handlers for refreshing and selecting come in
 * as props from the wrapper at the end. A first load or its failure takes the place of the list; a
 * later fetch keeps the list and puts spinners into its rows.
 */
import FlatList from '@/components/core/FlatList'
import RefreshControl from '@/components/core/RefreshControl'
import View from '@/components/core/View'
import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { useAppSelector } from '@/utils/store/state'
import CoinsLoading from '../components/CoinsLoading'
import { listStyles } from '../components/listStyles'
import UTXORow, { countText, sumText } from '../components/UTXORow'
import { hasCheckFailedSelector, streamlineConsolidateSelector } from '../state/streamlineSelectors'
import type { UTXOEntry } from '../state/streamlineSlice'
import { MAX_NO_INPUT_DEFRAGMENT } from '../state/unspentCoins'
import { withSelectTokenStreamline, type SelectTokenProps } from './withSelectTokenStreamline'

/** The account's coins with their counts of UTXOs; those that have enough can be opened. */
const SelectTokenStreamlineScreen = ({ onPullRefresh, onSelectItem }: SelectTokenProps) => {
  const { UTXOSFiltered, isLoading, isFetching } = useAppSelector(streamlineConsolidateSelector)
  // Matters just while isLoading holds; once the list stands, a failed check does not replace it.
  const hasFailed = useAppSelector(hasCheckFailedSelector)
  const findCoin = useAppSelector(getPrivacyDataByTokenID)

  // No row opens during a fetch. After it, a coin with exactly MAX_NO_INPUT_DEFRAGMENT unspent
  // coins can be opened, and one with a single coin fewer can't.
  const renderItem = ({ item: { tokenID, unspentCoins } }: { item: UTXOEntry }) => (
    <UTXORow
      coin={findCoin(tokenID)}
      figure={countText(unspentCoins)}
      detail={sumText(unspentCoins, findCoin(tokenID))}
      loading={isFetching}
      disabled={isFetching || unspentCoins.length < MAX_NO_INPUT_DEFRAGMENT}
      onPress={() => onSelectItem(tokenID)}
    />
  )

  return (
    <>
      <Header title="Consolidate" accountSelectable />
      <View borderTop style={listStyles.sheet}>
        {isLoading ? (
          <CoinsLoading hasFailed={hasFailed} onRetry={onPullRefresh} />
        ) : (
          <FlatList
            data={UTXOSFiltered}
            keyExtractor={({ tokenID }) => tokenID}
            renderItem={renderItem}
            contentContainerStyle={listStyles.content}
            refreshControl={<RefreshControl refreshing={isFetching} onRefresh={onPullRefresh} />}
          />
        )}
      </View>
    </>
  )
}

/**
 * The inner wrapper provides onPullRefresh, used for both the retry button and the pull gesture,
 * and onSelectItem; the layout goes around the result.
 */
export default withLayout_2(withSelectTokenStreamline(SelectTokenStreamlineScreen))
