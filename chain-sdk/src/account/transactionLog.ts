import { getAccountTransactions, type NodeTransaction } from '../chain/node'
import type { AccountWallet } from './AccountWallet'

// The transactions of each account and token as the node lists them. A confirmed one never changes, so a
// look reads only what follows the last confirmed one.

interface Log {
  chain: string
  transactions: NodeTransaction[]
}

const PAGE = 500
const NEWEST = 50
const logs = new Map<string, Log>()

const accountKey = (account: AccountWallet) => `${account.services.rpcClient} ${account.texts.PublicKey} `

/** All transactions that paid the token to the account or from it, oldest first. */
export const readTransactions = async (account: AccountWallet, tokenID: string): Promise<NodeTransaction[]> => {
  const key = accountKey(account) + tokenID
  const known = logs.get(key)
  let chain = known?.chain
  let transactions = known?.transactions ?? []
  const pending = transactions.findIndex(({ Confirmed }) => !Confirmed)
  if (pending >= 0) transactions = transactions.slice(0, pending)
  for (let more = true; more;) {
    const request = { PublicKey: account.texts.PublicKey, TokenID: tokenID, From: transactions.length, Limit: PAGE }
    const answer = await getAccountTransactions(account.rpc, request)
    more = answer.More
    if (answer.Chain !== chain && transactions.length) {
      // Another chain answers under the same address: start again.
      transactions = []
      more = true
    } else {
      transactions = transactions.concat(answer.Transactions)
    }
    chain = answer.Chain
  }
  logs.set(key, { chain: chain!, transactions })
  return transactions
}

/** The last few of them, which take as long for any history; `More` when there are older ones. */
export const readNewest = ({ rpc, texts }: AccountWallet, tokenID: string) =>
  getAccountTransactions(rpc, { PublicKey: texts.PublicKey, TokenID: tokenID, From: 0, Limit: NEWEST, Newest: true })

/** Makes the next look read everything anew, for one token or for all. */
export const forgetTransactions = (account: AccountWallet, tokenID = '') => {
  for (const key of logs.keys()) if (key.startsWith(accountKey(account) + tokenID)) logs.delete(key)
}
