/*
 * Turns finished bridge, portal and provide events into push messages for wallets. The callbacks
 * returned here bring each event to an address, a coin and an amount in base units of the shielded
 * coin, and all end in one function that words the text and sends it. Nothing is stored here.
 */
import type { Sessions } from '../api/session'
import type { BridgeOptions } from '../bridge/requests'
import { fromUnits } from '../coin/units'
import { amountText } from '../pages/page'
import type { PortalEvents } from '../portal/portal'
import type { ProvideOptions } from '../provide/provide'
import type { CoinSeed } from '../seed/coins'
import type { Push } from './push'

interface Events {
  bridge: BridgeOptions['events']
  portal: PortalEvents
  provide: ProvideOptions['onPaid']
}

/** Tells the wallets that hold an account what has arrived there, or has left. */
export const notifier = (sessions: Sessions, push: Push): Events => {
  const tell = (paymentAddress: string, coin: CoinSeed, amount: bigint, kind: string, title: string, verb: string) => {
    // The amount is scaled by the shielded coin's decimals, not the outside chain's: with 9 of
    // them, 1500000000 units are 1.5 coins.
    const text = `${amountText(fromUnits(amount, coin.shadeDecimals))} ${coin.symbol} ${verb}`
    // One message goes out per holder, with that holder's own public key; an account without
    // holders gets none.
    for (const { pushToken, publicKey } of sessions.holdersOf(paymentAddress)) {
      push.toDevice(pushToken, {
        TypeNotification: kind,
        Title: title,
        Content: text,
        TokenID: coin.tokenID,
        PublicKey: publicKey,
      })
    }
  }
  const arrived = (address: string, coin: CoinSeed, amount: bigint) =>
    tell(address, coin, amount, 'deposit-update', 'Coins shielded', 'are in your wallet now.')
  const left = (address: string, coin: CoinSeed, amount: bigint) =>
    tell(address, coin, amount, 'withdraw-success', 'Coins unshielded', 'have reached your outside address.')

  return {
    bridge: {
      // The fee comes off first, so the text names what was credited: 1000 units with a fee of 80
      // give 920.
      shielded: (item, coin) => arrived(item.wallet, coin, BigInt(item.amount) - BigInt(item.fee)),
      unshielded: (item, coin) => left(item.wallet, coin, BigInt(item.amount)),
    },
    provide: (address, coin, amount) =>
      tell(address, coin, amount, 'balance-update', 'Withdrawal complete', 'are in your wallet now.'),
    portal: {
      // Unlike the bridge's deposits, the portal's are told in full, with no fee taken off.
      shielded: (move, coin) => arrived(move.quorlanAddress, coin, BigInt(move.amount)),
      unshielded: (move, coin) => left(move.quorlanAddress, coin, BigInt(move.amount)),
    },
  }
}
