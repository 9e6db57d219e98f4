import { useMemo, useRef } from 'react'
import { QIV_ID } from '@/constants/tokenIds'
import type { AccountProps } from '@/screens/wallet/components/withAccount'
import accountServices from '@/services/wallet/accountServices'
import { inBackground } from '@/utils/async/inBackground'
import { useFocus } from '@/utils/navigation/useNavigation'
import type { Balances } from '../models/order'

const UNKNOWN: Balances = { qivBalance: null, coinBalance: null }

/** Loads the paying account's balances at each focus, and for each account and coin. Gives the way to read them. */
export const useBalances = ({ account, wallet }: Omit<AccountProps, 'accounts'>, tokenId = QIV_ID) => {
  const latest = useRef({ balances: UNKNOWN })
  const subject = useMemo(() => ({ address: account.PaymentAddress, tokenId }), [account.PaymentAddress, tokenId])

  useFocus(() => {
    // Each load fills a record of its own, so a late answer lands where nobody looks.
    const load = (latest.current = { balances: UNKNOWN })
    const balanceOf = (tokenID: string) => accountServices.getBalance({ account, wallet, tokenID })
    const qiv = balanceOf(QIV_ID)
    inBackground(
      Promise.all([qiv, tokenId === QIV_ID ? qiv : balanceOf(tokenId)]).then(([qivBalance, coinBalance]) => {
        load.balances = { qivBalance, coinBalance }
      }),
    )
  }, subject)

  return () => latest.current.balances
}
