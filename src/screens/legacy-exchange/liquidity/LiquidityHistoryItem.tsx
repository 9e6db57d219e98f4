import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import type { SDXContribution } from 'chain-sdk'
import Text from '@/components/core/Text'
import Text4 from '@/components/core/Text4'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { HEADER_TABS, LIQUIDITY_STATUS } from '@/constants/legacyLiquidity'
import { routeNames } from '@/constants/routeNames'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { FONT } from '@/theme/font'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import { uniqueBy } from '@/utils/store/uniqueBy'
import { getHistoryById, titleWithHistoryTab } from '../state/liquidity/historySelectors'
import type { LiquidityHistory } from '../state/liquidity/liquidityTypes'
import { fullAmount } from './coinTexts'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    HistoryContributeDetail: { id: string }
  }
}

const small = { ...FONT.STYLE.normal, fontSize: FONT.SIZE.small, lineHeight: 21 }

const styles = StyleSheet.create({
  wrapper: { paddingVertical: 14, paddingHorizontal: 24 },
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  title: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium, lineHeight: 27 },
  status: small,
  desc: { ...small, marginTop: 2 },
})

export const ContributeAmounts = ({ data }: { data: readonly SDXContribution[] }) => {
  const coinOf = useAppSelector(getPrivacyDataByTokenID)
  const amounts = uniqueBy(data, 'tokenId').map(({ tokenId, amount }) => fullAmount(amount, coinOf(tokenId)))
  if (!amounts.length) return null
  return <Text4 style={styles.desc}>{amounts.length === 2 ? amounts.join(' + ') : amounts[0]}</Text4>
}

export const WithdrawAmounts = ({ history }: { history?: LiquidityHistory }) => {
  const coinOf = useAppSelector(getPrivacyDataByTokenID)
  if (!history?.tokenId1 && !history?.tokenId2) return null
  const { tokenId1, tokenId2, amount, amount1, amount2 } = history
  const first = fullAmount(amount1 || amount, coinOf(tokenId1))
  const second = tokenId2 && amount2 ? ` + ${fullAmount(amount2, coinOf(tokenId2))}` : ''
  return <Text4 style={styles.desc}>{first + second}</Text4>
}

const keptHalves = (halves: readonly SDXContribution[] = []) =>
  uniqueBy(
    halves.filter(({ status }) => status !== LIQUIDITY_STATUS.REFUND),
    'requestTx',
  )

const LiquidityHistoryItem = ({ id }: { id: string }) => {
  const { navigate } = useNavigation()
  const history = useAppSelector(state => getHistoryById(state)(id))
  const { title, tab } = useAppSelector(titleWithHistoryTab)
  if (!history) return null

  const isContribution = tab === HEADER_TABS.Add
  const detail = isContribution ? routeNames.HistoryContributeDetail : routeNames.HistoryWithdrawDetail
  return (
    <TouchableOpacity testID="liquidity-history" style={styles.wrapper} onPress={() => navigate(detail, { id })}>
      <View style={styles.row}>
        <Text style={styles.title}>{title}</Text>
        <Text4 style={styles.status}>{history.statusText}</Text4>
      </View>
      {isContribution ? (
        <ContributeAmounts data={keptHalves(history.contributes)} />
      ) : (
        <WithdrawAmounts history={history} />
      )}
    </TouchableOpacity>
  )
}

export default memo(LiquidityHistoryItem)
