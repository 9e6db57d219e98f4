/*
 * Serves the pages on which a person answers the played wallet's questions, switches its chain and
 * handles its connections. Every button posts to a route that calls the wallet, and the answer
 * either redirects to the start page or shows it again with the problem. The page asks once a
 * second for a short text describing the wallet's state and reloads when that differs from the
 * text it was drawn with. Transactions are put into words by decoding the three calls known here.
 */
import { Hono, type Context } from 'hono'
import { html, raw } from 'hono/html'
import * as AbiFunction from 'ox/AbiFunction'
import { fromUnits } from '../coin/units'
import { amountText, page } from '../pages/page'
import { NATIVE } from './contract'
import type { OutsideChain, Transaction } from './outsideChain'
import { OUTSIDE_ACCOUNT, type PlayedWallet, type Question } from './playedWallet'

/**
 * Used in forms, redirects and the polling script, so it has to match the path under which these
 * routes are mounted.
 */
const HOME = '/outside/wallet'

const approve = AbiFunction.from('function approve(address, uint256)')
const deposit = AbiFunction.from('function deposit(string)')
const depositERC20 = AbiFunction.from('function depositERC20(address, uint256, string)')

/**
 * Only the given address is lowered, so the chain's assets must list their tokens in lower case.
 */
const coinAt = (chain: OutsideChain, address: string) =>
  chain.assets.find(({ token }) => token === address.toLowerCase())?.coin

/**
 * Units are the coin's smallest, so 1500000 with 6 decimals stands for 1.5. A token that the chain
 * doesn't list has no known decimals and shows its raw units.
 */
const amountOf = (chain: OutsideChain, token: string, units: bigint) => {
  const coin = coinAt(chain, token)
  return coin ? `${amountText(fromUnits(units, coin.decimals))}\u00a0${coin.symbol}` : `${units} units of ${token}`
}

/** What a transaction would do, in words, and for whom. */
const meaning = (chain: OutsideChain, { to, data, value }: Transaction): [title: string, party: string] => {
  // The selector is the first four bytes of the call data and is derived from the function's name
  // and argument types.
  const calls = (fn: AbiFunction.AbiFunction) => data.startsWith(AbiFunction.getSelector(fn))
  // Decoding throws when the arguments behind a known selector are cut short or malformed. Such a
  // call falls through to the general wording at the end.
  try {
    if (calls(deposit)) return [`Deposit ${amountOf(chain, NATIVE, value)}`, AbiFunction.decodeData(deposit, data)[0]]
    // An approval is sent to the token's own contract, so `to` names the coin, while the first
    // argument is the spender shown as the party.
    if (calls(approve))
      return [`Allow the use of your ${coinAt(chain, to)?.symbol ?? to}`, AbiFunction.decodeData(approve, data)[0]]
    if (calls(depositERC20)) {
      const [token, units, receiver] = AbiFunction.decodeData(depositERC20, data)
      return [`Deposit ${amountOf(chain, token, units)}`, receiver]
    }
  } catch {
    // shown like any other call
  }
  return [`Call a contract with ${amountOf(chain, NATIVE, value)}`, to]
}

const action = (name: string, id: string | number, title: string, quiet = false) =>
  html`<form method="post" action="${HOME}/${name}/${id}" style="margin-top:10px">
    <button style="${quiet ? 'background:var(--line)' : ''}">${title}</button>
  </form>`

const questionCard = (chain: OutsideChain, { id, peer, transaction }: Question) => {
  // A question without a transaction is a request to connect. Its empty party leaves out the "For"
  // line.
  const [title, party] = transaction ? meaning(chain, transaction) : ['Connect this wallet', '']
  return html`<section class="card">
    <p class="soft">${peer.name} asks:</p>
    <h2 style="margin-top:0">${title}</h2>
    ${party && html`<p class="soft">For <code>${party}</code></p>`} ${action('approve', id, 'Approve')}
    ${action('refuse', id, 'Refuse', true)}
  </section>`
}

/** The page on which a person plays the outside wallet. It has no storage: all state lies in the wallet. */
export const walletPage = (wallet: PlayedWallet) => {
  /** Changes whenever the page would look different. */
  const look = () =>
    [wallet.chain().chainId, ...[...wallet.questions(), ...wallet.peers()].map(({ id }) => id)].join(' ')

  const show = (c: Context, problem = '') => {
    const chain = wallet.chain()
    const questions = wallet.questions()
    // The state is written into the script while the page is drawn, and each poll compares against
    // it. A failed fetch is swallowed, so polling goes on after a restart of the server.
    const follow = `setInterval(function () {
      fetch('${HOME}/look').then(function (reply) { return reply.text() }).then(function (now) {
        if (now !== '${look()}') location.replace('${HOME}')
      }, function () {})
    }, 1000)`
    // The current chain is left out of the switch buttons by identity, so wallet.chain() has to
    // return one of the objects in wallet.chains.
    const body = html`<h1>Outside wallet</h1>
      <p class="soft">This plays a wallet of another chain. Its coins are worth nothing outside this local network.</p>
      ${problem && html`<p role="alert" class="card">${problem}</p>`}
      ${questions.length ? questions.map(one => questionCard(chain, one)) : html`<p>Nothing waits for an answer.</p>`}
      <h2>On ${chain.name} (chain ID ${chain.chainId})</h2>
      <div class="card">
        <p class="soft"><code>${OUTSIDE_ACCOUNT}</code></p>
        <p>
          ${chain.assets.map(({ token }) => amountOf(chain, token, chain.balanceOf(OUTSIDE_ACCOUNT, token))).join(' · ')}
        </p>
        ${wallet.chains
          .filter(other => other !== chain)
          .map(other => action('chain', other.chainId, `Switch to ${other.name}`, true))}
      </div>
      <h2>Connections</h2>
      <div class="card">
        <form action="${HOME}/wc">
          <label>WalletConnect link <input name="uri" required autocomplete="off" spellcheck="false" /></label>
          <button>Use the link</button>
        </form>
        ${wallet.peers().map(peer => action('disconnect', peer.id, `Disconnect ${peer.name}`, true))}
      </div>
      ${raw(`<script>${follow}</script>`)}`
    c.header('Cache-Control', 'no-store')
    return c.html(page('Outside wallet', body), problem ? 400 : 200)
  }

  // Arguments are evaluated first, so the wallet has acted before this runs. Undefined and an
  // empty text both mean success. Status 303 makes the browser fetch the start page with GET, so
  // reloading it doesn't repeat the post.
  const then = (c: Context, problem?: string | void) => (problem ? show(c, problem) : c.redirect(HOME, 303))

  return new Hono()
    .get('/', c => show(c))
    .get('/look', c => c.text(look(), 200, { 'Cache-Control': 'no-store' }))
    .get('/wc', c => then(c, wallet.pair(c.req.query('uri') ?? '') ? '' : 'This is no WalletConnect link.'))
    .post('/approve/:id', c => then(c, wallet.approve(c.req.param('id'))))
    .post('/refuse/:id', c => then(c, wallet.refuse(c.req.param('id'))))
    .post('/chain/:id', c => then(c, wallet.switchChain(Number(c.req.param('id')))))
    .post('/disconnect/:id', c => then(c, wallet.disconnect(c.req.param('id'))))
}
