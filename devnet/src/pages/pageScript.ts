/** A page carries its own copy of the names, as every peer of the wallet does. A test holds them to the wallet's. */
const tables = {
  COMMANDS: {
    SEND_TX: 'send_tx',
    SELECT_PRIVACY_TOKEN_BY_ID: 'select_privacy_token_by_id',
    SET_LIST_SUPPORT_TOKEN_BY_ID: 'set_list_support_token_by_id',
    REQUEST_OPEN_CAMERA_QR_CODE: 'request_open_camera_qr_code',
    ON_RECEIVE_QR_CODE: 'on_receive_qr_code',
  },
  DATA_NAMES: {
    TOKEN_INFO: 'token_info',
    PAYMENT_ADDRESS: 'payment_andress',
    TX_PENDING_RESULT: 'tx_pending_result',
    LIST_TOKEN: 'list_token',
    EXTRA_DATA: 'extra_data',
    DEVICE_ID: 'device_id',
    PUBLIC_KEY: 'public_key',
  },
  SUPPORTED_TOKEN: {
    shadeETH: 'ffd8d42dc40a8d166ea4848baf8b5f6e912ad79875f4373070b59392b1756c8f',
    shadeBTC: 'b832e5d3b1f01a4f0623f7fe91d6673461e1f5d37d91fe78c5c2e6183ff39696',
    shadeBNB: 'b2655152784e8639fa19521a7035f331eea1f1e911b2f3200a507ebb4554387b',
    shadeUSD: 'b20810f4d2a1dde8046028819d9fa12549e04ce14fb299594da8cfca9be5d856',
    shadeTomo: 'a0a22d131bbfdc892938542f0dbe1a7f2f48e16bc46bf1c5404319335dc1f0df',
    shadeUSDT: '716fd1009e2a1669caacc36891e707bfdf02590f96ebd897548e8963c95ebac0',
  },
  ERROR_CODE: { USER_CANCEL_SEND_TX: 'user_cancel_send_tx', SEND_TX_ERROR: 'send_tx_error' },
}

/**
 * The page's half of the bridge, as the script that a shadeApp includes. It defines `shadeWallet`:
 *
 * - `on(name, listener)`: the value of one of `DATA_NAMES`, at once if it is known and whenever it changes, or each
 *   scanned code (`COMMANDS.ON_RECEIVE_QR_CODE`). Gives what ends the listening.
 * - `selectToken(id)`, `setSupportedTokens(ids)`, `scanQrCode()`
 * - `send({ toAddress, amount, info?, paymentInfos? })`: resolves to `{ txId }` or rejects with `{ code, message }`.
 *   A request that the wallet finds malformed, or that a newer one replaces, gets no answer.
 */
export const pageScript = String.raw`(function () {
  var wallet = ${JSON.stringify(tables)}
  var COMMANDS = wallet.COMMANDS
  var listeners = []
  var known = new Map()
  var waiting = new Map()

  function post(command, payload) {
    // The wallet cuts a message at every bar.
    var text = command + '|' + JSON.stringify(payload).replace(/\|/g, '\\u007c')
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text)
    else window.parent.postMessage(text, '*')
  }

  function settle(outcome) {
    var request = waiting.get(outcome.pendingTxId)
    if (!request) return
    waiting.delete(outcome.pendingTxId)
    if (outcome.error) request.reject(outcome.error)
    else request.resolve(outcome.data)
  }

  function receive(event) {
    // On a phone the wallet's messages come from no window, and are made by a script; in a browser, from the parent.
    var isWallet = window.ReactNativeWebView ? !event.source && !event.isTrusted : event.source === window.parent
    var bar = isWallet && typeof event.data === 'string' ? event.data.indexOf('|') : -1
    if (bar < 0) return
    var name = event.data.slice(0, bar)
    var json = event.data.slice(bar + 1)
    var value
    try {
      value = JSON.parse(json)
    } catch (error) {
      return
    }
    if (name === wallet.DATA_NAMES.TX_PENDING_RESULT) settle(value)
    else if (name !== COMMANDS.ON_RECEIVE_QR_CODE) {
      // The wallet repeats its data after every command: a listener that answers with one would never come to rest.
      if (known.get(name) === json) return
      known.set(name, json)
    }
    listeners.forEach(function (entry) {
      if (entry.name === name) entry.listener(value)
    })
  }

  wallet.on = function (name, listener) {
    var entry = { name: name, listener: listener }
    listeners = listeners.concat(entry)
    if (known.has(name)) listener(JSON.parse(known.get(name)))
    return function () {
      listeners = listeners.filter(function (other) { return other !== entry })
    }
  }
  wallet.selectToken = function (id) { post(COMMANDS.SELECT_PRIVACY_TOKEN_BY_ID, { tokenID: id }) }
  wallet.setSupportedTokens = function (ids) { post(COMMANDS.SET_LIST_SUPPORT_TOKEN_BY_ID, { tokenIds: ids }) }
  wallet.scanQrCode = function () { post(COMMANDS.REQUEST_OPEN_CAMERA_QR_CODE, {}) }
  wallet.send = function (request) {
    return new Promise(function (resolve, reject) {
      var id = Date.now().toString(36) + Math.random().toString(36).slice(2)
      waiting.set(id, { resolve: resolve, reject: reject })
      post(COMMANDS.SEND_TX, Object.assign({}, request, { pendingTxId: id }))
    })
  }

  // Android delivers to the document, all others to the window.
  window.addEventListener('message', receive)
  document.addEventListener('message', receive)
  window.shadeWallet = wallet
})()`
