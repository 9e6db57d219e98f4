/*
 * Shows help on tickets, the account's own tickets and a form that mints another. Gaining focus
 * dispatches a load into the store, and the list reads the result from there through selectors.
 * The list's retry runs that same load.
 */
import { StyleSheet, View } from 'react-native'
import Notice from '@/components/common/Notice'
import CopiableText from '@/components/copy-qr/CopiableText'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { actionSetNFTTokenData } from '@/screens/wallet/state/account/accessTickets'
import { isFetchingNFTSelector, nftTokenDataSelector } from '@/screens/wallet/state/account/accountSelectors'
import type { NFTToken as Ticket } from '@/screens/wallet/state/account/accountSlice'
import { FONT } from '@/theme/font'
import { useFocus } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import FormMint from './FormMint'

const styles = StyleSheet.create({
  section: { marginBottom: 30 },
  help: FONT.TEXT.quorlanP1,
  title: { ...FONT.TEXT.label, marginBottom: 8 },
  item: { alignItems: 'stretch', paddingVertical: 8 },
})

const NFTTokenHelpText = ({ value }: { value: string }) => <Text style={[styles.help, styles.section]}>{value}</Text>

/**
 * The row shows the id on one line, cut in the middle, while CopiableText gets the ticket as JSON.
 * Without an amount, the ticket "free" becomes {"nftToken":"free","amount":"0"}.
 */
const NFTTokenItem = ({ nftToken, amount }: Ticket) => (
  <CopiableText text={JSON.stringify({ nftToken, amount: amount ?? '0' })} style={styles.item}>
    <Text3 numberOfLines={1} ellipsizeMode="middle">
      {nftToken}
    </Text3>
  </CopiableText>
)

/**
 * The order of the checks keeps loading, failure and "none" apart. isLoading counts only while the
 * tickets are unread, so a list that was read before stays visible during a reload.
 */
const NFTTokenList = ({ onRetry }: { onRetry: () => void }) => {
  const { list, isUnread } = useAppSelector(nftTokenDataSelector)
  const isLoading = useAppSelector(isFetchingNFTSelector)
  if (isUnread && isLoading) return <Notice text="Loading your tickets …" />
  if (isUnread) return <Notice text="Your tickets could not be loaded." onRetry={onRetry} />
  // Only tickets that have been read get this far, so an empty list does mean that there are none,
  // and the title goes too.
  if (!list?.length) return null
  return (
    <View style={styles.section}>
      <Text style={styles.title}>Your tickets</Text>
      {list.map(ticket => !!ticket.nftToken && <NFTTokenItem key={ticket.nftToken} {...ticket} />)}
    </View>
  )
}

const NFTToken = () => {
  const dispatch = useAppDispatch()
  // The promise is dropped, so the screen learns how a load ended only from the store.
  const load = () => void dispatch(actionSetNFTTokenData())
  useFocus(load)
  return (
    <>
      <Header title="Tickets" />
      <ScrollViewBorder paddingBottom>
        <NFTTokenHelpText value="Tickets play a special role on shadeDEX. They let you perform actions such as placing limit orders and investing in pools, and act as your receipts: with them you can withdraw the liquidity you provided, or cancel a limit order before it fills." />
        <NFTTokenHelpText value="A ticket is freed once its action is complete. To make several transactions at the same time, you will be prompted to mint more. There is nothing to keep track of, and you can mint as many as you like." />
        <NFTTokenList onRetry={load} />
        <FormMint />
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(NFTToken)
