/*
 * Offers everything that can be withdrawn: one row for the rewards, then one row for each
 * provision that is not locked. withWithdrawCoins turns the route parameters into props, and
 * SelectCoin draws a Choice for each row. A press passes the reward amounts or the chosen coin on
 * as parameters of the next screen, so this screen keeps no state of its own.
 */
import { View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import Header from '@/components/header/Header'
import Row from '@/components/layout/Row'
import { screenWrapper } from '@/components/layout/screenWrapper'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { QIV } from '@/constants/coins'
import { routeNames } from '@/constants/routeNames'
import { coinInputStyles as styles } from '@/screens/exchange/components/styles/coinInputStyles'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import type { DisplayAmount } from '@/utils/numbers/formatUtils'
import type { UserCoinPoolModel } from '../models/userCoinPool'
import { useRewardParams, type RewardParams } from './withdrawParams'

const withWithdrawCoins = screenWrapper(() => {
  const data = useParam('PoolV2WithdrawSelectCoin', 'data')
  // If the parameter is missing or is not a list, the screen still opens and shows the rewards row
  // alone. Locked provisions are dropped here, so SelectCoin does not check for them.
  return { coins: Array.isArray(data) ? data.filter(({ locked }) => !locked) : [], ...useRewardParams() }
})

interface ChoiceProps {
  coin: { id: string; symbol: string }
  kind: 'Rewards' | 'Provision'
  amount: DisplayAmount
  disabled: boolean
  onPress: () => void
}

/**
 * QIV is recognised by its id, so the rewards row and an unlocked QIV provision both read
 * "anytime"; the kind underneath tells them apart.
 */
const Choice = ({ coin, kind, amount, disabled, onPress }: ChoiceProps) => (
  <TouchableOpacity testID="withdraw-choice" disabled={disabled} onPress={onPress}>
    <View style={[styles.coin, disabled && styles.disabled]}>
      <Row spaceBetween>
        <Text style={styles.coinName}>{coin.id === QIV.id ? `${coin.symbol} anytime` : coin.symbol}</Text>
        <Text style={styles.coinName}>{amount}</Text>
      </Row>
      <Text style={styles.coinExtra}>{kind}</Text>
    </View>
  </TouchableOpacity>
)

const SelectCoin = (props: RewardParams & { coins: UserCoinPoolModel[] }) => {
  // The number decides whether the rewards row can be pressed, the text is what it shows. With 0
  // the row stays visible but disabled.
  const { coins, totalRewardsNonLock, displayFullTotalRewardsNonLock } = props
  const { navigate } = useNavigation()
  return (
    <>
      <Header title="Withdraw" />
      <ScrollViewBorder>
        <Choice
          coin={QIV}
          kind="Rewards"
          amount={displayFullTotalRewardsNonLock}
          disabled={!totalRewardsNonLock}
          onPress={() =>
            navigate(routeNames.PoolV2WithdrawRewards, { totalRewardsNonLock, displayFullTotalRewardsNonLock })
          }
        />
        {coins.map(coin => (
          <Choice
            key={`${coin.id} ${coin.stakerTokenBalanceID}`}
            coin={coin}
            kind="Provision"
            amount={coin.displayBalance}
            disabled={!coin.balance}
            onPress={() => navigate(routeNames.PoolV2WithdrawProvision, { coin })}
          />
        ))}
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(withWithdrawCoins(SelectCoin))
