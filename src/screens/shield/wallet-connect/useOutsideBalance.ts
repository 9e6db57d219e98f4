/*
 * Reads the balance of the connected account and reads it again whenever the session, coin, chain
 * or refresh count changes. Each such change makes a new question object, and an answer is shown
 * only while it points to that very object.
 */
import { useEffect, useMemo, useState } from 'react'
import type { ConnectorState } from '@/services/outside-chain/wallet-connect/connector'
import type { WalletConnectDepositProps } from './withWalletConnectDeposit'

/** What the session's first account holds of a coin. An answer counts only for the question that is still the last. */
export const useOutsideBalance = (
  handleGetBalance: WalletConnectDepositProps['handleGetBalance'],
  session: ConnectorState,
  token: string,
  isBSC: boolean,
) => {
  const [pulls, setPulls] = useState(0)
  const question = useMemo(() => ({ session, token, isBSC, pulls }), [session, token, isBSC, pulls])
  const [answer, setAnswer] = useState<{ to: typeof question; balance: number }>()

  // The first read isn't shown as refreshing: 0 pulls equal the fallback 0. After one refresh, 1
  // differs from 0 until the new answer lands.
  useEffect(() => {
    const [owner] = question.session.accounts
    if (!owner) return
    let isLast = true
    void handleGetBalance(question.token, owner, question.isBSC).then(balance => {
      if (isLast) setAnswer({ to: question, balance })
    })
    // Without this a slow answer for the former coin could replace that for the present one.
    return () => void (isLast = false)
  }, [handleGetBalance, question])

  return {
    balance: answer?.to === question ? answer.balance : undefined,
    refreshing: session.connected && pulls !== (answer?.to.pulls ?? 0),
    refresh: () => {
      if (session.connected) setPulls(pulls + 1)
    },
  }
}
