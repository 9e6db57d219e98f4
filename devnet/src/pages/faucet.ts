/*
 * Gives out free coins and plays the payer for deposit addresses. The address in the path decides
 * which: a payment address leads to the gift forms, and an address watched by the portal or the
 * bridge leads to a deposit form. GET draws the form and POST to the same path carries it out,
 * working out the kind of address again. Input that fits neither returns to the start form with a
 * message.
 */
import { Hono, type Context } from 'hono'
import { html } from 'hono/html'
import { isPaymentAddress, STAKE_AMOUNT } from 'chain-sdk/protocol'
import type { Bridge } from '../bridge/bridge'
import type { Chain } from '../chain/types'
import type { CoinList } from '../coin/coinList'
import { fromUnits } from '../coin/units'
import { ServiceError } from '../http/reply'
import type { Portal } from '../portal/portal'
import { COINS, QIV, type CoinSeed } from '../seed/coins'
import { isBscCoin, minAmount, PORTAL } from '../seed/limits'
import { page, type Markup } from './page'

// Free coins of the local network. The wallet opens /faucet/address=<payment address>, without a
// question mark, and one tap gives QIV. With a deposit address in its place the page plays somebody
// who pays from the outside chain, so that a shield can be tried out.

const GIFT = 100
/**
 * QIV has 9 decimals, so amounts in whole QIV are multiplied by this before they reach the chain.
 */
const ONE_QIV = 10n ** 9n
/** The stake of a node, and one QIV for the fees. */
const NODE_GIFT = Number(STAKE_AMOUNT / ONE_QIV) + 1

/** More coins than one transaction can spend. */
const SMALL_COINS = 100
/**
 * At a quarter QIV each, these make 10 QIV.
 */
const OLD_COINS = 40
const ETH = COINS.find(({ symbol }) => symbol === 'ETH')!

interface Options {
  chain: Chain
  coins: CoinList
  bridge: Bridge
  portal: Portal
}

/**
 * All state lies in the four services passed in; the routes keep nothing between requests.
 */
export const faucet = ({ chain, coins, bridge, portal }: Options) => {
  /** Coin that a deposit address takes, or nothing for an address that nobody watches. */
  const takenBy = (address: string): { coin: CoinSeed; suggested: string } | undefined => {
    // The portal is asked first, and the post route below makes the same choice. Both have to
    // agree, or the form would offer one service's coin and pay into the other.
    const portalCoin = portal.ownerOf(address)?.tokenID
    if (portalCoin) {
      const coin = coins.find(portalCoin)!
      // minShield counts in shielded units, so ten times that is turned into a decimal text for
      // the form. The bridge's minimum below is already in whole coins and needs no such step.
      return { coin, suggested: fromUnits(BigInt(PORTAL.minShield * 10), coin.shadeDecimals) }
    }
    const coin = coins.find(bridge.watched(address)?.tokenID ?? '')
    return coin && { coin, suggested: String(Number(minAmount(coin)) * 10) }
  }

  // With a problem the page answers with status 400. The typed text goes back into the field so
  // that it can be corrected.
  const start = (c: Context, problem = '', typed = '') =>
    c.html(
      page(
        'Faucet',
        html`<h1>Faucet</h1>
          <p class="soft">Free coins for trying things out. They are worth nothing outside this local network.</p>
          <form class="card" method="get" action="/faucet/">
            <label>
              Your payment address, or a deposit address from “Shield”
              <input name="address" required autocomplete="off" spellcheck="false" value="${typed}" />
            </label>
            ${problem && html`<p role="alert">${problem}</p>`}
            <button>Continue</button>
          </form>`,
      ),
      problem ? 400 : 200,
    )

  // The forms have no action, so they post to the page's own address, which holds the receiver.
  // The pressed button alone tells the gifts apart, through its purpose.
  const gift = (address: string): Markup =>
    html`<h1>Get QIV</h1>
      <p class="soft">You need a little QIV to pay network fees.</p>
      <form class="card" method="post">
        <p class="amount">${GIFT} QIV</p>
        <p class="soft"><code>${address}</code></p>
        <button>Get ${GIFT} QIV</button>
      </form>
      <form class="card" method="post">
        <p class="soft">Staking a node takes more.</p>
        <button name="purpose" value="node">Get ${NODE_GIFT} QIV</button>
      </form>
      <form class="card" method="post">
        <p class="soft">For trying “Consolidate” in the wallet’s settings.</p>
        <button name="purpose" value="small">Get ${SMALL_COINS} small coins</button>
      </form>
      <form class="card" method="post">
        <p class="soft">For trying “Convert v1 to v2 coins”.</p>
        <button name="purpose" value="old">Get old coins</button>
      </form>`

  /** Pays what the pressed button stands for, and says what that is. */
  const give = (address: string, purpose: unknown): { what: string; txId?: string } => {
    if (purpose === 'small') {
      // One call for each coin, since a single larger gift would not give many small coins to
      // consolidate. Each is 10,000,000 units, or 0.01 QIV.
      for (let coin = 0; coin < SMALL_COINS; coin += 1) chain.give(address, QIV, ONE_QIV / 100n)
      return { what: `${SMALL_COINS} coins of 0.01 QIV` }
    }
    if (purpose === 'old') {
      for (let coin = 0; coin < OLD_COINS; coin += 1)
        chain.deposit({ address, tokenID: QIV, amount: ONE_QIV / 4n, version: 1 })
      // Two decimals fewer than a whole coin make 0.01 ETH: with 9 decimals that is 10^7 units.
      chain.deposit({ address, tokenID: ETH.tokenID, amount: 10n ** BigInt(ETH.shadeDecimals - 2), version: 1 })
      return { what: `${OLD_COINS / 4} QIV and 0.01 ETH in old coins` }
    }
    // The plain button sends no purpose, so whatever isn't named above gets the ordinary gift.
    // Only this branch returns a transaction id, because the others make many coins.
    const amount = purpose === 'node' ? NODE_GIFT : GIFT
    return { what: `${amount} QIV`, txId: chain.give(address, QIV, BigInt(amount) * ONE_QIV) }
  }

  // A coin with children exists on several chains and gets one button for each. The button's value
  // is the currency type, which tells the deposit the chain it was paid on.
  const payment = (address: string, { coin, suggested }: { coin: CoinSeed; suggested: string }): Markup =>
    html`<h1>Deposit ${coin.symbol}</h1>
      <p class="soft">This plays the other chain: the coins come from nowhere and go to the address below.</p>
      <form class="card" method="post">
        <p class="soft"><code>${address}</code></p>
        <label>
          Amount in ${coin.symbol}
          <input name="amount" inputmode="decimal" required value="${suggested}" />
        </label>
        ${(coin.children ?? [coin]).map(
          ({ currencyType }) =>
            html`<p>
              <button name="paidAs" value="${currencyType}">
                Send ${coin.symbol}${coin.children && ` on ${isBscCoin(currencyType) ? 'BSC' : 'Ethereum'}`}
              </button>
            </p>`,
        )}
      </form>`

  const done = (title: string, text: string, txId?: string): Markup =>
    html`<h1 class="good">${title}</h1>
      <div class="card">
        <p>${text}</p>
        ${txId && html`<p><a href="/explorer/tx/${txId}">Show the transaction</a></p>`}
      </div>`

  return new Hono()
    .get('/', c => {
      // The form sends a query, but the pages live at /faucet/address=..., so this leads over to
      // that form. Blank input trims to nothing and shows the start page.
      const address = c.req.query('address')?.trim()
      return address ? c.redirect(`/faucet/address=${encodeURIComponent(address)}`) : start(c)
    })
    .get('/:target{address=.*}', c => {
      // The parameter matches the whole segment including "address=", which is cut off here.
      const address = c.req.param('target').slice('address='.length)
      if (isPaymentAddress(address)) return c.html(page('Get QIV', gift(address)))
      const taken = takenBy(address)
      return taken
        ? c.html(page(`Deposit ${taken.coin.symbol}`, payment(address, taken)))
        : start(c, 'This is neither a payment address nor a deposit address that somebody waits at.', address)
    })
    .post('/:target{address=.*}', async c => {
      const address = c.req.param('target').slice('address='.length)
      if (isPaymentAddress(address)) {
        const { what, txId } = give(address, (await c.req.parseBody()).purpose)
        return c.html(page('QIV sent', done(`${what} are on their way`, 'They arrive with the next block.', txId)))
      }
      // Looked up again, since the address may no longer be watched when the form is sent.
      const taken = takenBy(address)
      if (!taken) return start(c, 'Nobody waits for a deposit at this address.')
      const { amount, paidAs } = await c.req.parseBody()
      try {
        // The function is called without its object, so neither deposit may rely on `this`.
        const pay = portal.ownerOf(address) ? portal.deposit : bridge.deposit
        pay(address, String(amount ?? ''), Number(paidAs))
      } catch (error) {
        // A refusal by the service, such as one for the amount, is shown to the person. Other
        // errors are passed on.
        if (error instanceof ServiceError) return start(c, error.message)
        throw error
      }
      const text = 'The wallet shows them in the history of the coin while they are being confirmed.'
      return c.html(page('Coins sent', done(`${String(amount)} ${taken.coin.symbol} sent`, text)))
    })
}
