import { encodeData } from 'ox/AbiFunction'
import { MaybeSentError } from 'chain-sdk'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { createChainClient } from '@/services/outside-chain/chainClient'
import { toAddress, toHex } from '@/services/outside-chain/hex'
import type { Connector, OutsideTransaction } from '@/services/outside-chain/wallet-connect/connector'
import { UNKNOWN_CHAIN } from '@/services/outside-chain/wallet-connect/session'
import { askBeforeRepeat } from '@/services/payOnce'
import * as abi from './abis'
import { CONSTANTS } from './constants'
import { NATIVE_DECIMALS, toBaseUnits, toShownBalance, type HumanAmount } from './depositAmount'
import { isUserRefusal } from './isUserRefusal'
import { WrongChainError } from './WrongChainError'

const ethereum = {
  name: 'Ethereum',
  node: createChainClient(CONSTANTS.ETH_HOST),
  vault: CONSTANTS.QLN_CONTRACT_ADDRESS,
}
const bsc = {
  name: 'Binance Smart Chain',
  node: createChainClient(CONSTANTS.BSC_HOST),
  vault: CONSTANTS.QLN_BSC_CONTRACT_ADDRESS,
}
const chainOf = (isBSC: boolean) => (isBSC ? bsc : ethereum)

const UNLIMITED = 2n ** 256n - 1n

const vaultOf = (isBSC: boolean) => {
  const { vault } = chainOf(isBSC)
  if (!vault) throw new Error('This network has no bridge vault.')
  return toAddress(vault)
}

const decimalsOf = (token: string, isBSC: boolean) => chainOf(isBSC).node.read(token, abi.decimals)

/** The vault takes any deposit; one of nothing, or for nobody, never comes out again. */
const depositUnits = (amount: HumanAmount, decimals: number, receiver: string): bigint => {
  if (!receiver) throw new Error('The deposit has no receiver.')
  const units = toBaseUnits(amount, decimals)
  if (units <= 0n) throw new Error('The amount is too small.')
  return units
}

export type DepositOperations = ReturnType<typeof depositOperations>

/** Reads from the outside chains, and asks the connected wallet for deposits into the bridge's vault. */
export const depositOperations = (connector: Pick<Connector, 'getState' | 'sendTransaction' | 'catchUp'>) => {
  const checkChain = async (isBSC: boolean) => {
    const { name, node } = chainOf(isBSC)
    // An address without code keeps whatever it is sent, and a build may name real nodes but the played vault.
    if (!(await node.isContract(vaultOf(isBSC)))) throw new Error('The bridge vault is no contract on this network.')
    const chainId = await node.getChainId()
    // A request names no chain: the wallet sends it on whichever it is on. Asked last, so that nothing comes between.
    await connector.catchUp()
    const chosen = connector.getState().chainId
    if (chosen !== undefined && chosen !== chainId) throw new WrongChainError(name, chainId, chosen !== UNKNOWN_CHAIN)
  }

  /** Deposits that the wallet is asked for once its chain is known, which takes a while on a slow line. */
  const coming = new Set<string>()

  const deposit = async (transaction: OutsideTransaction, isBSC: boolean) => {
    const { from, value, data } = transaction
    const payment = ['outside deposit', chainOf(isBSC).name, from, value, data]
    const name = payment.join()
    // An impatient second press is no repeat.
    if (coming.has(name)) throw new MaybeSentError('')

    let isAsked = false
    const ask = async () => {
      coming.add(name)
      await checkChain(isBSC).finally(() => coming.delete(name))
      isAsked = true
      return connector.sendTransaction(transaction)
    }
    return askBeforeRepeat(payment, ask, error => !isAsked || isUserRefusal(error))
  }

  return {
    handleGetBalance: async (token: string, owner: string, isBSC: boolean): Promise<number> => {
      const { node } = chainOf(isBSC)
      if (token === CONSTANT_COMMONS.ETH_TOKEN_ADDRESS)
        return toShownBalance(await node.getBalance(owner), NATIVE_DECIMALS)
      return toShownBalance(await node.read(token, abi.balanceOf, [toAddress(owner)]), await decimalsOf(token, isBSC))
    },

    handleGetNonce: (address: string, isBSC: boolean) => chainOf(isBSC).node.getTransactionCount(address),

    isApprovedFunc: async (amount: HumanAmount = 0.0001, token: string, owner: string, isBSC: boolean) => {
      const vault = vaultOf(isBSC)
      const needed = toBaseUnits(amount, await decimalsOf(token, isBSC))
      return (await chainOf(isBSC).node.read(token, abi.allowance, [toAddress(owner), vault])) >= needed ? 1 : 0
    },

    handleApproveERC20: async (token: string, sender: string, nonce: number, isBSC: boolean) => {
      const data = encodeData(abi.approve, [vaultOf(isBSC), UNLIMITED])
      await checkChain(isBSC)
      return connector.sendTransaction({ from: toAddress(sender), to: toAddress(token), data, nonce })
    },

    handleDepositETH: async (amount: HumanAmount = 0.000001, sender: string, receiver: string, isBSC: boolean) => {
      const value = toHex(depositUnits(amount, NATIVE_DECIMALS, receiver))
      const data = encodeData(abi.deposit, [receiver])
      return deposit({ from: toAddress(sender), to: vaultOf(isBSC), value, data }, isBSC)
    },

    /** A nonce of -1 leaves nonce and gas to the wallet. */
    handleDepositERC20: async (
      amount: HumanAmount = 0.0001,
      token: string,
      sender: string,
      receiver: string,
      nonce: number,
      isBSC: boolean,
    ) => {
      const to = vaultOf(isBSC)
      const units = depositUnits(amount, await decimalsOf(token, isBSC), receiver)
      const data = encodeData(abi.depositERC20, [toAddress(token), units, receiver])
      const behindApproval = nonce !== -1 && { nonce, gasLimit: CONSTANTS.ETH_ERC20_DEPOSIT_GAS }
      return deposit({ from: toAddress(sender), to, data, ...behindApproval }, isBSC)
    },
  }
}
