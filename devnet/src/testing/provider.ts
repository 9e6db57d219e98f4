/*
 * Plays a wallet that pays into the Provide service, reports the payment and follows it up. A
 * payment is a real transaction of the account; its raw data is caught while it is built and sent
 * to the service as the report. Requests log in anew first, and posts also carry a fresh captcha
 * token. The steps are also handed out singly, so that a test can stop between paying and
 * reporting.
 */
import { ACCOUNT_CONSTANT, type AccountWallet } from 'chain-sdk'
import type { Devnet } from '../index'
import { findTerm, PROVIDE_ADDRESS } from '../provide/terms'
import { QIV } from '../seed/coins'
import { logIn, until } from './client'

type Fields = Record<string, unknown>

/** An account that uses the Provide service over HTTP, as a wallet does. */
export const provider = async (network: Devnet, account: AccountWallet) => {
  const api = await logIn(network, `provider ${account.PaymentAddress}`)
  const address = account.PaymentAddress
  const token = async () => (await api.post('/captcha/token')).result as string

  /** Sessions end when the clock is moved far. */
  const get = async <Result>(path: string) => {
    await api.renew()
    // The address is appended with an ampersand, so the path must already contain its question
    // mark, even when it has no other parameter.
    return (await api.get(`/api/pool/staker/${path}&shade_stake_address=${address}`)).result as Result
  }
  const post = async (path: string, fields: Fields) => {
    await api.renew()
    // The caller's fields come last and may thus replace the address or the captcha token.
    return api.post(`/api/pool/staker/${path}`, {
      ShadeStakeAddress: address,
      'g-recaptcha-response': await token(),
      ...fields,
    })
  }
  const history = async (query = 'page=1&limit=100') =>
    get<{ Items: (Fields & { Status: number })[]; Total: number }>(`history?${query}`)
  // Status 1 counts as still under way. An empty history is settled at once, and only the first
  // 100 entries are looked at.
  const settled = () => until(async () => (await history()).Items.every(({ Status }) => Status !== 1))

  /** Pays the pool and gives the report. `onBuilt` runs before the transaction leaves. */
  const pay = async (termID: number, amount: number, onBuilt?: (report: Fields) => Promise<unknown>) => {
    const { coin, months } = findTerm(termID)!
    let report: Fields = {}
    // Fills the report while the transaction is being created, so it is complete by the time `pay`
    // returns it.
    const txHandler = async ({ txId, rawTx }: { txId: string; rawTx: string }) => {
      report = {
        SignPublicKeyEncode: account.getSignPublicKeyEncode(),
        QuorlanTx: txId,
        RawData: rawTx,
        Amount: amount,
        TermID: termID,
        TokenID: coin.tokenID,
        Locked: months > 0,
      }
      await onBuilt?.(report)
    }
    const payments = [{ PaymentAddress: PROVIDE_ADDRESS, Amount: amount, Message: '' }]
    const extra = { txType: ACCOUNT_CONSTANT.TX_TYPE.PROVIDE, txHandler, version: 2 }
    if (coin.tokenID === QIV)
      await account.createAndSendNativeToken({ transfer: { qivPayments: payments, fee: 100 }, extra })
    else
      await account.createAndSendPrivacyToken({
        transfer: { tokenPayments: payments, tokenID: coin.tokenID, fee: 100 },
        extra,
      })
    return report
  }

  return {
    address,
    token,
    post,
    pay,
    history,
    settled,
    rows: () => get<(Fields & { Balance: number; RewardBalance: number })[]>('balance-info?'),
    /** A withdrawal or a migration of that amount. */
    signed: (path: string, amount: number, fields?: Fields) =>
      post(path, { Amount: amount, SignEncode: account.signPoolWithdraw({ amount: String(amount) }), ...fields }),
    /** Pays, reports, and waits until it is credited. */
    provide: async (termID: number, amount: number) => {
      // The payment is the argument, so it is finished before the post renews the session and
      // fetches its captcha token.
      const { error } = await post('submit-rawdata', await pay(termID, amount))
      if (error) throw new Error(error.Message)
      await settled()
    },
  }
}
