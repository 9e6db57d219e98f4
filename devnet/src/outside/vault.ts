import { isPaymentAddress } from 'chain-sdk/protocol'
import { rescale } from '../coin/units'
import type { CoinSeed } from '../seed/coins'
import { method, NATIVE, Revert, type Context, type Contract } from './contract'
import { spend } from './token'

/** Where the wallet's networks expect the vault when a build sets nothing else. Both chains have it at each. */
export const VAULTS = [
  '0x1f1c3a5d7e9b2c4d6f8091a2b3c4d5e6f7081921',
  '0x2f1c3a5d7e9b2c4d6f8091a2b3c4d5e6f7081922',
  '0x3f1c3a5d7e9b2c4d6f8091a2b3c4d5e6f7081923',
  '0x4f1c3a5d7e9b2c4d6f8091a2b3c4d5e6f7081924',
] as const

/** The bridge's vault. It refuses what the bridge could not shield; `listed` gives a coin by its token's address. */
export const vaultContract = (listed: (token: string) => CoinSeed | undefined): Contract => {
  const take = (token: string, units: bigint, wallet: string, { self, emit }: Context) => {
    const coin = listed(token.toLowerCase())
    if (!coin) throw new Revert('The bridge does not know this token.')
    if (!isPaymentAddress(wallet)) throw new Revert('The receiver is no payment address.')
    const amount = rescale(units, coin.decimals, coin.shadeDecimals)
    if (!amount) throw new Revert('The amount is too small to be shielded.')
    emit({ vault: self, tokenID: coin.tokenID, amount: String(amount), wallet })
  }

  return [
    method('function deposit(string) payable', ([wallet]: [string], context) =>
      take(NATIVE, context.value, wallet, context),
    ),
    method(
      'function depositERC20(address, uint256, string) payable',
      ([token, amount, wallet]: [string, bigint, string], context) => {
        spend(context.storage, token, context.sender, context.self, amount)
        take(token, amount, wallet, context)
      },
    ),
  ]
}
