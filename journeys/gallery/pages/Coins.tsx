/*
 * Shows the coin rows and lists on a store of their own, filled before anything is drawn.
 * `WithCoins` runs `fill` and holds its children back until that has ended; the page and the two
 * screens below are all wrapped in it. The rows therefore read their coins by ID from the store,
 * as they would in the wallet, and presses are answered with a toast.
 */
import { useEffect, useState, type PropsWithChildren } from 'react'
import { View } from 'react-native'
import { Provider } from 'react-redux'
import { formReducer } from '@/components/form/state/formSlice'
import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import ListAllToken from '@/components/token/ListAllToken'
import ListToken from '@/components/token/ListToken'
import { BIG_COINS } from '@/constants/bigCoins'
import Amount from '@/screens/coins/components/Amount'
import ChangePrice from '@/screens/coins/components/ChangePrice'
import MarketHeader from '@/screens/coins/components/MarketHeader'
import type { TokenOrder } from '@/screens/coins/components/MarketOrder'
import NormalText from '@/screens/coins/components/NormalText'
import TokenBasic from '@/screens/coins/components/TokenBasic'
import TokenFollow, { FollowHeader } from '@/screens/coins/components/TokenFollow'
import TokenItem from '@/screens/coins/components/TokenItem'
import TokenTrade from '@/screens/coins/components/TokenTrade'
import { withTokenVerified, type TokenVerifiedProps } from '@/screens/coins/components/withTokenVerified'
import { marketTokens } from '@/screens/coins/state/coinLists'
import { getBalanceStart, getShadeTokenList, setListShadeToken, setListToken } from '@/screens/coins/state/tokenActions'
import { createCoinStore, openAccount, shadeTokens } from '@/screens/coins/testing/coinStore'
import { showInfo } from '@/services/toast'
import { themeReducer } from '@/theme/themeSlice'
import { useAppSelector } from '@/utils/store/state'
import Sample from '../Sample'

/**
 * Made once for the module and shared by the page and both screens. What one of them puts in is
 * still there when the next one mounts and fills it again.
 */
const store = createCoinStore({ form: formReducer, theme: themeReducer })
const { dispatch } = store

const { QIV, BTC, ETH, USDT, BNB, XMR, LINK } = BIG_COINS

/** The network's coins, and thousands of made-up ones after them. */
const fill = async (more = 0) => {
  openAccount(store, 12_345_678_901)
  // Each amount is ten times the one before: 123_456_789 for BTC, 1_234_567_890 for ETH, and so on
  // up to 123_456_789_000 for BNB.
  const followed = [BTC, ETH, USDT, BNB].map((id, i) => ({ id, amount: 123_456_789 * 10 ** i, loading: false }))
  dispatch(setListToken(followed))
  // Comes after the list, which sets `loading: false` for all four. Nothing here ends it, so BNB
  // can serve as the row that is loading.
  dispatch(getBalanceStart(BNB))
  const coins = await dispatch(getShadeTokenList())
  // The remainders mix the cases. Every third coin, from 0 on, is unverified, and the change runs
  // from -20 to 19 before it repeats: for i = 45, 45 % 40 is 5, which gives "-15".
  const madeUp = Array.from({ length: more }, (_, i) => ({
    TokenID: i.toString(16).padStart(64, 'a'),
    Symbol: `C${i}`,
    Verified: i % 3 > 0,
    PriceUsd: i / 7,
    PercentChange24h: String((i % 40) - 20),
  }))
  // The fetched coins are passed again, in front, so that one list holds both. With `more` at 0 it
  // holds them alone.
  dispatch(setListShadeToken([...coins, ...shadeTokens(...madeUp)]))
}

const WithCoins = ({ more, children }: PropsWithChildren<{ more?: number }>) => {
  const [isFull, setFull] = useState(false)
  // The catch stands before the then, so a failed fill is logged and the children still appear,
  // with whatever got into the store. When `more` changes the fill runs again, but the children
  // stay.
  useEffect(() => {
    void fill(more)
      .catch(console.error)
      .then(() => setFull(true))
  }, [more])
  return <Provider store={store}>{isFull && children}</Provider>
}

const press = () => showInfo('Pressed')

/**
 * The ID of 64 f's is for a coin that the store does not know. The amount 3_500_000_000 at nine
 * decimals is 3.5. The negative margin takes back the 24 of padding that the gallery puts around a
 * page, so those rows reach the edges.
 */
export const Coins = () => (
  <WithCoins>
    <Sample name="TokenItem: QIV, swipable, loading, unknown">
      <TokenItem tokenId={QIV} onPress={press} />
      <TokenItem tokenId={BTC} swipable onPress={press} handleRemoveToken={press} />
      <TokenItem tokenId={USDT} onPress={press} />
      <TokenItem tokenId={BNB} onPress={press} />
      <TokenItem tokenId={'f'.repeat(64)} onPress={press} />
    </Sample>
    <Sample name="TokenBasic: followed mark, balance">
      <TokenBasic tokenId={ETH} shouldShowFollowed onPress={press} />
      <TokenBasic tokenId={USDT} showBalance showSymbol={false} onPress={press} />
      <TokenBasic tokenId={LINK} />
    </Sample>
    <Sample name="TokenTrade">
      <View style={{ marginHorizontal: -24 }}>
        <TokenTrade tokenId={XMR} onPress={press} />
        <TokenTrade tokenId={USDT} onPress={press} />
      </View>
    </Sample>
    <Sample name="Amount, NormalText and ChangePrice">
      <Amount amount={3_500_000_000} shadeDecimals={9} showSymbol={false} hasShadeSymbol fromBalance size="large" />
      <Amount hideBalance fromBalance hasShadeSymbol />
      <Amount hideBalance symbol="ETH" />
      <NormalText text="1.25" showBalance={false} symbol="ETH" hasShadeSymbol />
      <ChangePrice change="-2.5" />
      <ChangePrice change="12.3456" />
    </Sample>
  </WithCoins>
)

/**
 * `keySearch` is taken out so that it is not handed on to the list with the other props.
 */
const FollowList = withTokenVerified(({ keySearch: _, ...list }: TokenVerifiedProps) => (
  <ListAllToken
    {...list}
    renderItem={({ item }) => <TokenFollow item={item} onPress={press} handleToggleFollowToken={press} />}
  />
))

/** Every coin with its star, as the screen that follows coins shows them. */
export const FollowScreen = withLayout_2(() => (
  <WithCoins more={3000}>
    <Header title="Add a coin" canSearch />
    <FollowList />
  </WithCoins>
))

/**
 * Takes the third of the factories and skips the first two; its fields become the props of the
 * list.
 */
const MarketList = withTokenVerified(({ tokensFactories: [, , market] }: TokenVerifiedProps) => (
  <ListToken {...market} renderItem={({ item }) => <TokenFollow item={item} hideStar onPress={press} />} />
))

/**
 * A component of its own because `useAppSelector` needs the Provider that `WithCoins` renders.
 * Called directly in `MarketScreen`, the hook would run above it.
 */
const Market = () => {
  // Starts with the largest change first. The header replaces the whole object, and its two fields
  // are spread into the list as props.
  const [order, setOrder] = useState<TokenOrder>({ filterField: 'change', orderField: 'desc' })
  return (
    <>
      <MarketHeader onFilter={setOrder} />
      <FollowHeader hideStar />
      <MarketList availableTokens={useAppSelector(marketTokens)} {...order} />
    </>
  )
}

export const MarketScreen = withLayout_2(() => (
  <WithCoins>
    <Market />
  </WithCoins>
))
