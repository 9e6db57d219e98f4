/*
 * Sets up a wallet against the local network and hands it out with its exchange client. Both share
 * one account and one storage, and reach the node and the coin service under the network's own
 * address. The first coins come straight from the chain object, without a transfer.
 */
import { randomBytes } from 'node:crypto'
import { QIVIDSTR, Wallet } from 'chain-sdk'
import { ShadeDexV3 } from 'chain-sdk/src/exchange/ShadeDexV3'
import { MemoryStorage } from 'chain-sdk/src/testing/memoryStorage'
import type { Devnet } from '../index'

/** A new wallet on a phone of its own, with its exchange client and so many base units of QIV. */
export const exchangeUser = async ({ url, chain }: Devnet, qiv = 0) => {
  // Set on the class, so it holds for all wallets of the process.
  Wallet.RandomBytesFunc = length => new Uint8Array(randomBytes(length))
  const storage = new MemoryStorage()
  const wallet = new Wallet()
  wallet.Storage = storage
  wallet.Network = 'testnet'
  wallet.RpcClient = `${url}/node`
  await wallet.init('00'.repeat(16), storage, '$testnet-master-test', 'Anon')
  const account = wallet.getAccountByName('Anon')!
  if (qiv) chain.give(account.PaymentAddress, QIVIDSTR, qiv)

  const client = new ShadeDexV3()
  client.setAccount(account)
  client.setRPCTradeService(`${url}/coin`)
  client.setStorageServices(storage)
  const balance = async (tokenID = QIVIDSTR) => Number(await account.getBalance({ tokenID, version: 2 }))
  return { account, client, storage, balance }
}
