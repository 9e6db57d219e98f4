/*
 * Shows the coins that the convert state holds for the current account, in one of three forms: a
 * loading view, a hint when there are none, or a list that can be pulled. The wrapper starts the
 * loads and supplies the handlers, while the body reads their progress from the store. From the
 * list, a button leads on to the convert screen.
 */
import { StyleSheet } from 'react-native'
import ButtonBasic from '@/components/buttons/ButtonBasic'
import FlatList from '@/components/core/FlatList'
import Image from '@/components/core/Image'
import RefreshControl from '@/components/core/RefreshControl'
import Text3 from '@/components/core/Text3'
import View from '@/components/core/View'
import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import { styles as emptyStyles } from '@/screens/history/components/EmptyHistory'
import { useAppSelector } from '@/utils/store/state'
import CoinsLoading from '../../streamline/components/CoinsLoading'
import { listStyles } from '../../streamline/components/listStyles'
import { convertCoinsDataSelector } from '../state/convertSelectors'
import ConvertTokenItem from './ConvertTokenItem'
import { withConvertCoins, type ConvertCoinsProps } from './withConvertCoins'

const shield = require('@/assets/images/icons/shield.png')

const styles = StyleSheet.create({ button: { margin: 24 } })

const Body = ({ onNavigateToConvert, onPullRefresh, onRetry }: ConvertCoinsProps) => {
  const { coins, isFetching, hasUnspentCoins, isRefreshing, hasLoadFailed } = useAppSelector(convertCoinsDataSelector)
  // Covers a load that isn't a pull. A failed one shows here too, so its retry can be reached only
  // while `isFetching` still holds. During a pull the rows stay in view.
  if (isFetching && !isRefreshing) return <CoinsLoading hasFailed={hasLoadFailed} onRetry={onRetry} />
  // Comes after the loading check; otherwise the hint would flash up before the first answer.
  if (!coins.length) {
    return (
      <View style={emptyStyles.container}>
        <Image source={shield} resizeMode="contain" style={emptyStyles.image} />
        <Text3 style={emptyStyles.text}>{'Trade some coins to send, \nreceive and hold it anonymously.'}</Text3>
      </View>
    )
  }
  // The button is missing during a pull, so a conversion can't be started from here on figures
  // that are being replaced.
  return (
    <>
      <FlatList
        data={coins}
        keyExtractor={({ tokenID }) => tokenID}
        renderItem={({ item }) => <ConvertTokenItem item={item} loading={isRefreshing} />}
        contentContainerStyle={listStyles.content}
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={onPullRefresh} />}
      />
      {hasUnspentCoins && !isRefreshing && (
        <ButtonBasic title="Go to convert screen" btnStyle={styles.button} onPress={onNavigateToConvert} />
      )}
    </>
  )
}

/** The default account's version-1 coins. */
const ConvertTokenListScreen = (props: ConvertCoinsProps) => (
  <>
    <Header title="Convert Coins" accountSelectable />
    <View borderTop style={listStyles.sheet}>
      <Body {...props} />
    </View>
  </>
)

export default withLayout_2(withConvertCoins(ConvertTokenListScreen))
