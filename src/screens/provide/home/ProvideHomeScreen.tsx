/*
 * Composes the home of the pool from what its wrappers supply: the account, its histories and the
 * pool data. Until both the configuration and the user's rows are there, a placeholder takes the
 * place of the sheet, with a reason once the load has failed. The header stays in either case, so
 * leaving and getting help do not depend on a load. The list and the placeholder share the same
 * `refresh`.
 */
import { useCallback } from 'react'
import { View } from 'react-native'
import BtnInfo from '@/components/buttons/BtnInfo'
import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import { HELPER_CONSTANT } from '@/constants/helper'
import { routeNames } from '@/constants/routeNames'
import { withAccount, type AccountProps } from '@/screens/wallet/components/withAccount'
import { globalStyles } from '@/theme/globalStyles'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import NoRows from '../components/NoRows'
import { withPoolData, type PoolDataProps } from '../components/withPoolData'
import TotalRewardsView from '../rewards/TotalRewardsView'
import ProvideHomeActions from './ProvideHomeActions'
import ProvideHomeCoinList from './ProvideHomeCoinList'
import { provideHomeStyles as styles } from './provideHomeStyles'
import { withProvideHistories, type ProvideHistoriesProps } from './withProvideHistories'
import { withResendProvideTxs } from './withResendProvideTxs'

type HomeProps = AccountProps & ProvideHistoriesProps & PoolDataProps

const ProvideHome = (props: HomeProps) => {
  const { account, config, userData, loading, hasFailed, histories, isLoadingHistories } = props
  const { navigate } = useNavigation()
  const sheet = [styles.sheet, globalStyles.defaultBorderSection, { backgroundColor: useColors().background1 }]
  const coins = config?.coins
  // Decides three things: whether the button to the history shows, whether the note about rates
  // may show, and whether a pull repeats the look-up.
  const hasHistory = histories.length > 0

  const openHelp = () => navigate(routeNames.Helper, { ...HELPER_CONSTANT.PROVIDE, style: { paddingTop: 0 } })
  const openHistory = useCallback(() => navigate(routeNames.PoolV2History, { coins }), [navigate, coins])
  const refresh = () => {
    // A pull during a load is dropped whole, so it neither starts a second load nor repeats the
    // look-up of the histories.
    if (loading) return
    props.onLoad(account)
    // A failed look-up asks for this pull too.
    if (!hasHistory) props.onReloadHistories()
  }

  // `showNote` is held back while the look-up runs, because an empty `histories` then means not
  // yet known rather than none.
  return (
    <>
      <Header
        title="Provide"
        customHeaderTitle={<BtnInfo accessibilityLabel="Help" onPress={openHelp} />}
        accountSelectable
        onGoBack={() => navigate(routeNames.MainTabBar)}
      />
      {coins && userData ? (
        <View style={sheet}>
          <View style={globalStyles.defaultPadding4}>
            <TotalRewardsView
              total={props.displayClipTotalRewards}
              nativeToken={props.nativeToken}
              showRight={hasHistory}
              isLoading={isLoadingHistories}
              onRightPress={openHistory}
            />
            <ProvideHomeActions {...props} />
          </View>
          <ProvideHomeCoinList
            {...props}
            coins={coins}
            showNote={!isLoadingHistories && !hasHistory}
            onRefresh={refresh}
          />
        </View>
      ) : (
        <NoRows
          reason={hasFailed ? 'Provide could not be loaded.' : undefined}
          hasFailed={hasFailed}
          onRefresh={refresh}
        />
      )}
    </>
  )
}

/**
 * The order matters: `withResendProvideTxs` calls `onReloadHistories` and `onLoad`, so it sits
 * inside the wrappers that supply them, and `withProvideHistories` reads `account`, so
 * `withAccount` goes around it.
 */
export default withAccount(withProvideHistories(withPoolData(withResendProvideTxs(withLayout_2(ProvideHome)))))
