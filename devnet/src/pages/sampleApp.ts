/*
 * Serves a page that tries the wallet's bridge by hand, and at `/sdk.js` the script that defines
 * the `shadeWallet` it calls. What the wallet reports comes in through listeners and is written
 * into the page's elements; the buttons send commands the other way, and a payment's outcome ends
 * in the last paragraph. The page asks for its script at `/sample-app/sdk.js`, so the app has to
 * be mounted under `/sample-app`.
 */
import { Hono } from 'hono'
import { html, raw } from 'hono/html'
import { page } from './page'
import { pageScript } from './pageScript'

/**
 * `coin` stays undefined until the wallet first reports a token, and paying before that only shows
 * a sentence. The amount is typed in whole coins and sent in base units: with 9 `shadeDecimals`,
 * 1.5 becomes 1500000000. Rounding takes off the stray fraction that the multiplication can leave.
 */
const SCRIPT = String.raw`
var names = shadeWallet.DATA_NAMES
var coin
function element(id) { return document.getElementById(id) }
function show(id) { return function (text) { element(id).textContent = text } }
var tell = show('outcome')

shadeWallet.on(names.PAYMENT_ADDRESS, show('address'))
shadeWallet.on(names.TOKEN_INFO, function (token) {
  coin = token
  show('balance')(token.balance.toLocaleString('en', { maximumFractionDigits: 9 }) + ' ' + token.symbol)
})
shadeWallet.on(names.LIST_TOKEN, function (tokens) {
  element('coins').replaceChildren.apply(element('coins'), tokens.map(function (token) {
    var button = document.createElement('button')
    button.textContent = token.symbol
    button.style.width = 'auto'
    button.onclick = function () { shadeWallet.selectToken(token.id) }
    return button
  }))
})
shadeWallet.on(shadeWallet.COMMANDS.ON_RECEIVE_QR_CODE, function (scan) { element('receiver').value = scan.qrCode })

element('list').onclick = function () { shadeWallet.setSupportedTokens(Object.values(shadeWallet.SUPPORTED_TOKEN)) }
element('scan').onclick = shadeWallet.scanQrCode
element('pay').onclick = function () {
  if (!coin) return tell('The wallet has not answered yet.')
  tell('')
  shadeWallet
    .send({
      toAddress: element('receiver').value.trim(),
      amount: Math.round(Number(element('amount').value) * Math.pow(10, coin.shadeDecimals)),
      info: element('memo').value,
    })
    .then(
      function (result) { tell('Paid. Transaction ' + result.txId) },
      function (error) { tell(error.message) }
    )
    .then(function () { element('outcome').scrollIntoView() })
}`

/**
 * The two scripts come last and in this order: the inline one looks up the elements and
 * `shadeWallet` as soon as it runs. It goes through `raw`, since escaped quotes would break it.
 */
const body = html`<h1>Sample shadeApp</h1>
  <p class="soft">Opened inside the wallet, this page tries all that a shadeApp can ask of it.</p>
  <div class="card">
    <dl>
      <dt>Your address</dt>
      <dd><code id="address">Waiting for the wallet…</code></dd>
      <dt>Selected coin</dt>
      <dd id="balance" class="amount">–</dd>
    </dl>
  </div>
  <p id="coins" style="display:flex;flex-wrap:wrap;gap:8px"></p>
  <button id="list">List more coins</button>
  <div class="card">
    <label>Receiver<input id="receiver" autocomplete="off" /></label>
    <p><button id="scan">Scan an address</button></p>
    <label>Amount<input id="amount" inputmode="decimal" value="1" /></label>
    <label>Memo<input id="memo" autocomplete="off" /></label>
    <button id="pay">Pay</button>
  </div>
  <p id="outcome" role="status" style="overflow-wrap:anywhere"></p>
  <script src="/sample-app/sdk.js"></script>
  ${raw(`<script>${SCRIPT}</script>`)}`

/** A small shadeApp that uses every command of the bridge, and the script by which any page can. */
export const sampleApp = () =>
  new Hono()
    .get('/', c => c.html(page('Sample shadeApp', body)))
    .get('/sdk.js', c => c.body(pageScript, 200, { 'Content-Type': 'text/javascript; charset=utf-8' }))
