/*
 * Serves read-only pages about the local chain: its latest transactions, one transaction in
 * detail, and coins by contract or symbol. Each request reads the chain and the coin list anew, so
 * a reload shows the present state. Amounts go through one path that finds the coin's symbol and
 * decimals and then formats the units. Transactions of outside chains are not looked up; their
 * page only repeats the id from the address.
 */
import { Hono } from 'hono'
import { html } from 'hono/html'
import type { Coin, NodeChain } from '../chain/types'
import type { CoinList } from '../coin/coinList'
import { fromUnits } from '../coin/units'
import { OUTSIDE_COINS } from '../seed/coins'
import { amountText, page } from './page'

// The chain explorer: /explorer, /explorer/tx/<id>. The same pages stand in for the explorers of
// outside chains, whose coins and transactions exist only here.

const LATEST = 30

export const explorer = (chain: NodeChain, coins: CoinList) => {
  // The ledger's values are taken as oldest first. Of 100 transactions this gives the 100th down
  // to the 71st.
  const latest = () => [...chain.ledger.transactions.values()].slice(-LATEST).reverse()

  // Shielded amounts count in shadeDecimals, which may differ from the decimals of the coin on its
  // own chain. A token missing from the coin list takes its symbol from the chain, or "units" if
  // that is absent or empty. Its decimals are unknown, so 0 shows the raw amount.
  const nameOf = (tokenID: string) => {
    const coin = coins.find(tokenID)
    if (coin) return { symbol: coin.symbol, decimals: coin.shadeDecimals }
    return { symbol: chain.token(tokenID)?.symbol || 'units', decimals: 0 }
  }
  const amountOf = ({ tokenID, amount }: Pick<Coin, 'tokenID' | 'amount'>) => {
    const { symbol, decimals } = nameOf(tokenID)
    return `${amountText(fromUnits(amount, decimals))} ${symbol}`
  }
  // ISO times are in UTC, and 19 characters end at the seconds: 0 gives "1970-01-01 00:00:00". An
  // invalid time would throw.
  const timeOf = (time: number) => new Date(time).toISOString().replace('T', ' ').slice(0, 19)

  return new Hono()
    .get('/', c =>
      c.html(
        page(
          'Explorer',
          html`<h1>Explorer</h1>
            <p class="soft">Block ${chain.height()} of the local network.</p>
            <div class="card">
              ${latest().map(
                ({ id, time }) =>
                  html`<a class="row" href="/explorer/tx/${id}"
                    ><code>${id.slice(0, 8)}…</code><span>${timeOf(time)}</span></a
                  >`,
              )}
            </div>
            <h2>Outside coins that a wallet can add</h2>
            <dl class="card">
              ${OUTSIDE_COINS.map(
                ({ name, network, contractID }) =>
                  html`<dt>${name}, ${network}</dt>
                    <dd><code>${contractID}</code></dd>`,
              )}
            </dl>`,
        ),
      ),
    )
    .get('/tx/:id', c => {
      const transaction = chain.transaction(c.req.param('id'))
      // Answers before the fields are taken apart below, which would throw on a missing
      // transaction.
      if (!transaction)
        return c.html(
          page(
            'Transaction',
            html`<h1>Not found</h1>
              <p class="soft">The chain does not know this transaction.</p>
              <p><a href="/explorer">All transactions</a></p>`,
          ),
          404,
        )
      const { id, status, height, time, fee, sender, outputs } = transaction
      // Outputs back to the sender are left out as change: with 5 to somebody else and 94 back,
      // only the 5 is shown. When everything returns to the sender, nothing remains here and the
      // page lists all outputs instead.
      const received = outputs.filter(({ publicKey }) => publicKey !== sender)
      return c.html(
        page(
          'Transaction',
          html`<h1>Transaction</h1>
            <dl class="card">
              <dt>Status</dt>
              <dd class="${status === 'confirmed' ? 'good' : 'soft'}">
                ${status === 'confirmed' ? `Confirmed in block ${height}` : 'Waiting for the next block'}
              </dd>
              <dt>Time</dt>
              <dd>${timeOf(time)} UTC</dd>
              <dt>Amount</dt>
              <dd>${(received.length ? received : outputs).map(output => html`${amountOf(output)}<br />`)}</dd>
              <dt>Fee</dt>
              <dd>${amountText(fromUnits(fee, 9))} QIV</dd>
              <dt>Id</dt>
              <dd><code>${id}</code></dd>
            </dl>
            <p><a href="/explorer">All transactions</a></p>`,
        ),
      )
    })
    .get('/:chain/tx/:id', c =>
      c.html(
        page(
          'Outside transaction',
          html`<h1>Outside transaction</h1>
            <dl class="card">
              <dt>Id</dt>
              <dd><code>${c.req.param('id')}</code></dd>
            </dl>
            <p class="soft">The local network plays the other chains; this id exists only here.</p>`,
        ),
      ),
    )
    .get('/:kind{token|asset}/:contract', c => {
      const contract = c.req.param('contract')
      // The address may carry a contract or a symbol, and both must match exactly, including case.
      // Coins of the list come first, so they win over an outside coin with the same symbol.
      const coin = [...coins.coins(), ...OUTSIDE_COINS].find(({ contractID, symbol }) =>
        [contractID, symbol].includes(contract),
      )
      // An unknown contract still gets an ordinary page with status 200, without symbol and
      // decimals.
      return c.html(
        page(
          coin?.name ?? 'Coin',
          html`<h1>${coin?.name ?? 'Unknown coin'}</h1>
            <dl class="card">
              <dt>Contract</dt>
              <dd><code>${contract}</code></dd>
              ${
                coin &&
                html`<dt>Symbol</dt>
                  <dd>${coin.symbol}</dd>
                  <dt>Decimals</dt>
                  <dd>${coin.decimals}</dd>`
              }
            </dl>`,
        ),
      )
    })
}
