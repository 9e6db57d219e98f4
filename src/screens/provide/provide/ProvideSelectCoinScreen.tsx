/*
 * Lists the coins on offer with the user's balances and opens the input screen for the one that is
 * pressed. The coins come from the route, the balances from the wallet service, one request for
 * each distinct token. Until all have arrived the rows show a spinner and cannot be pressed; if
 * one fails, the list gives way to a message with a retry. A change of coins or address, or a
 * retry, discards the balances and loads them anew.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { View } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import Header from '@/components/header/Header'
import Row from '@/components/layout/Row'
import { screenWrapper } from '@/components/layout/screenWrapper'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { routeNames } from '@/constants/routeNames'
import { QIV_ID } from '@/constants/tokenIds'
import { coinInputStyles as styles } from '@/screens/exchange/components/styles/coinInputStyles'
import { withAccount, type AccountProps } from '@/screens/wallet/components/withAccount'
import { accountServices } from '@/services/wallet/accountServices'
import { useColors } from '@/theme/useColors'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { certainPart } from '@/utils/numbers/decimal'
import CoinIcon from '../components/CoinIcon'
import { LockTimeComp, UpToIconComp } from '../components/lockTerm'
import NoRows from '../components/NoRows'
import { addBalances, type CoinEntry } from '../models/coinBalances'
import type { GroupedCoin } from '../models/poolGroups'

/**
 * Declaration merging adds this route to the shared parameter map, which types both the navigation
 * and `useParam`.
 */
declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    PoolV2ProvideSelectCoin: { coins: GroupedCoin[] }
  }
}

interface ListProps {
  coins: GroupedCoin[]
  /** Absent until every balance is known. */
  funds?: { entries: CoinEntry[]; qivBalance: number }
  hasFailed: boolean
  onRetry: () => void
}

/**
 * One constant array, not a new one per render: `coins` is a dependency of the loading effect,
 * which would otherwise start over whenever its own result caused a render.
 */
const NO_COINS: GroupedCoin[] = []

const withProvideCoins = screenWrapper(() => {
  const coins = useParam('PoolV2ProvideSelectCoin', 'coins')
  return { coins: Array.isArray(coins) ? coins : NO_COINS }
})

const withCoinBalances = screenWrapper(({ coins, account, wallet }: AccountProps & Pick<ListProps, 'coins'>) => {
  const address = account.PaymentAddress
  const [funds, setFunds] = useState<ListProps['funds']>()
  const [hasFailed, setFailed] = useState(false)
  const [attempt, setAttempt] = useState(0)
  // An effect event sees the latest account and wallet without making them dependencies, so a
  // renewed account object with the same address does not reload the balances. `certainPart` is
  // applied here, before any sum or display is made from the number.
  const balanceOf = useEffectEvent(
    async (tokenID: string) =>
      [tokenID, certainPart(await accountServices.getBalance({ account, wallet, tokenID }))] as const,
  )

  useEffect(() => {
    // Belongs to one run of the effect. Answers that arrive after the cleanup are dropped, so
    // balances of a former account cannot replace those of the current one.
    let isWanted = true
    // QIV pays the fee, on offer or not.
    const ids = new Set([QIV_ID, ...coins.map(({ id }) => id)])
    // The set holds each id once, so a coin offered both locked and flexible costs one request.
    // `Promise.all` rejects on the first failure, which means partial balances are never shown.
    Promise.all([...ids].map(id => balanceOf(id)))
      .then(pairs => {
        const balances = new Map(pairs)
        if (isWanted) setFunds({ entries: addBalances(coins, balances), qivBalance: balances.get(QIV_ID) ?? 0 })
      })
      .catch(error => {
        console.debug('CAN GET COIN BALANCE', error)
        if (isWanted) setFailed(true)
      })
    // Clearing both states brings back the spinners on a retry and takes the old balances away as
    // soon as the address changes.
    return () => {
      isWanted = false
      setFunds(undefined)
      setFailed(false)
    }
  }, [coins, address, attempt])

  // Raising the counter is what makes the effect run again, as the other dependencies stay the
  // same on a retry.
  return { funds, hasFailed, onRetry: () => setAttempt(last => last + 1) }
})

/**
 * An undefined balance means still loading: the row is disabled but not dimmed. A balance of
 * exactly 0 is also dimmed, and only one above 0 can be pressed.
 */
const CoinRow = ({ coin, onPress }: { coin: GroupedCoin & Partial<CoinEntry>; onPress?: () => void }) => (
  <TouchableOpacity testID="provide-coin" disabled={!coin.balance} onPress={onPress}>
    <Row centerVertical style={[styles.coin, coin.balance === 0 && styles.disabled]}>
      <CoinIcon id={coin.id} />
      <View style={styles.flex}>
        <Row spaceBetween centerVertical>
          <View style={styles.wrapTitle}>
            <Text style={styles.coinName}>{coin.symbol}</Text>
            {coin.locked && <LockTimeComp />}
          </View>
          {coin.displayBalance ? <Text style={styles.coinName}>{coin.displayBalance}</Text> : <ActivityIndicator />}
        </Row>
        <View style={styles.wrapTitle}>
          <Text style={[styles.coinInterest, { color: useColors().blue1 }]}>{coin.displayInterest}</Text>
          {coin.locked && <UpToIconComp style={styles.iconUp} />}
        </View>
      </View>
    </Row>
  </TouchableOpacity>
)

/**
 * The id alone would not be unique, as a coin can appear once locked and once flexible.
 */
const keyOf = ({ id, locked }: GroupedCoin) => `${id} ${locked}`

/**
 * The empty list is checked first, so without coins its message wins over a failed balance
 * request.
 */
const Coins = ({ coins, funds, hasFailed, onRetry }: ListProps) => {
  const { navigate } = useNavigation()
  if (!coins.length)
    return <NoRows reason="No coins to choose from. Go back and try again." hasFailed={false} onRefresh={onRetry} />
  if (hasFailed) return <NoRows reason="Your balances could not be loaded." hasFailed onRefresh={onRetry} />
  return (
    <ScrollViewBorder>
      {funds
        ? funds.entries.map(coin => {
            // The entries from `funds` are passed on, not the route's coins, because the next
            // screen reads the balance from the coin itself.
            const params = { coin, isQiv: coin.id === QIV_ID, qivBalance: funds.qivBalance, coins: funds.entries }
            return (
              <CoinRow key={keyOf(coin)} coin={coin} onPress={() => navigate(routeNames.PoolV2ProvideInput, params)} />
            )
          })
        : coins.map(coin => <CoinRow key={keyOf(coin)} coin={coin} />)}
    </ScrollViewBorder>
  )
}

const ProvideSelectCoin = (props: ListProps) => (
  <>
    <Header title="Select coin" />
    <Coins {...props} />
  </>
)

export default withLayout_2(withAccount(withProvideCoins(withCoinBalances(ProvideSelectCoin))))
