import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react'
import { QIV_ID } from '@/constants/tokenIds'
import type { AccountProps } from '@/screens/wallet/components/withAccount'
import accountServices from '@/services/wallet/accountServices'
import { inBackground } from '@/utils/async/inBackground'
import { useFocus } from '@/utils/navigation/useNavigation'
import type { Balances, PlacedOrder } from '../models/order'

type Payer = Omit<AccountProps, 'accounts'>

const UNKNOWN: Balances = { qivBalance: null, coinBalance: null }

const loadBalances = async ({ account, wallet }: Payer, tokenId: string): Promise<Balances> => {
  const balanceOf = (tokenID: string) => accountServices.getBalance({ account, wallet, tokenID })
  const qiv = balanceOf(QIV_ID)
  const [qivBalance, coinBalance] = await Promise.all([qiv, tokenId === QIV_ID ? qiv : balanceOf(tokenId)])
  return { qivBalance, coinBalance }
}

/** Loads the paying account's balances at each focus, and for each account and coin. Gives the way to read them. */
export const useBalances = (payer: Payer, tokenId = QIV_ID) => {
  const latest = useRef({ balances: UNKNOWN })
  const address = payer.account.PaymentAddress
  const subject = useMemo(() => ({ address, tokenId }), [address, tokenId])

  useFocus(() => {
    // Each load fills a record of its own, so a late answer lands where nobody looks.
    const load = (latest.current = { balances: UNKNOWN })
    inBackground(loadBalances(payer, tokenId).then(balances => (load.balances = balances)))
  }, subject)

  return () => latest.current.balances
}

/**
 * The balances that came with an order. When it was placed before they were known, they are loaded here. `readAnew` looks
 * past what is cached and gives nothing when that fails; then `hasFailed` holds until `retry` is called.
 */
export const useOrderBalances = (payer: Payer, { coin, qivBalance, coinBalance }: PlacedOrder & Balances) => {
  const [balances, setBalances] = useState<Balances>({ qivBalance, coinBalance })
  const [hasFailed, setFailed] = useState(false)
  const isKnown = balances.qivBalance !== null && balances.coinBalance !== null

  const readAnew = async (): Promise<Balances | undefined> => {
    try {
      const amounts = await accountServices.getBalances({ ...payer, tokenIDs: [QIV_ID, coin.tokenId] })
      const latest = { qivBalance: amounts.get(QIV_ID)!, coinBalance: amounts.get(coin.tokenId)! }
      setBalances(latest)
      return latest
    } catch (error) {
      console.debug('The balances could not be loaded', error)
      setBalances(UNKNOWN)
      setFailed(true)
      return undefined
    }
  }
  const load = useEffectEvent(readAnew)
  useEffect(() => {
    if (!isKnown && !hasFailed) void load()
  }, [isKnown, hasFailed])

  return { balances, isKnown, hasFailed, retry: () => setFailed(false), readAnew }
}
