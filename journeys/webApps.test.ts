/*
 * Opens web pages inside the wallet and checks what they can learn, ask for and show. Messages
 * travel both ways as text, a kind and its content parted by a bar; the tests post requests from
 * within the frame and read the answers that the page collected. Invented sites are answered by
 * routes on the wallet's page. Alice's wallet is reloaded before each test but keeps its coins, so
 * later tests compare with a balance taken at their start, and Bob's address receives the
 * payments.
 */
import type { Frame, Page } from 'playwright-core'
import { QIVIDSTR } from 'chain-sdk/src/constants'
import { until } from 'devnet/src/testing/client'
import { ETH_ID } from '../src/constants/tokenIds'
import { openByPush } from './push'
import { onScreen } from './screen'
import { createWallet } from './send'
import { amountField, formRests } from './swap'
import { startJourney } from './wallet'

const COIN = 1_000_000_000n
const FEE = 100n
const HOSTILE = 'https://hostile.example'
const TRUSTED = 'https://trusted.example'

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
let alice: string
let bob: string

const { lastButton: button, back } = onScreen(() => page)
const line = (label: string) => page.getByTestId(`request ${label}`)
/**
 * Mines first, so that a payment sent just before is counted. A test that expects no payment thus
 * can't pass merely because one was still waiting for a block.
 */
const balance = (address: string, coin = QIVIDSTR) => {
  journey.network.chain.mine()
  return journey.network.chain.balance(address, coin)
}
const pushTo = (Screen: string, ScreenParams = '') => openByPush(journey.network, page, Screen, { ScreenParams })
const isAsking = () => page.getByText('REQUEST SEND TX').isVisible()
/** Pages that keep what the wallet tells them. */
const serveListeners = (...sites: string[]) => {
  // heard is a plain global, which lets frame.evaluate read it by name. It starts empty with each
  // document, so after a move it holds just what the new page was told. The heading tells a test
  // that the page is there.
  const body = `<script>heard = []; onmessage = event => heard.push(event.data)</script><h1>Win!</h1>`
  return Promise.all(
    sites.map(site => page.route(`${site}/`, route => route.fulfill({ contentType: 'text/html', body }))),
  )
}

beforeAll(async () => {
  journey = await startJourney()
  page = await journey.open()
  ;[alice, bob] = await Promise.all([
    createWallet(page, 'Alice'),
    journey.open().then(other => createWallet(other, 'Bob')),
  ])
  journey.network.controls.give(alice, QIVIDSTR, 10_000_000_000)
  journey.network.controls.give(alice, ETH_ID, 3_000_000_000)
  journey.network.chain.mine()
})
beforeEach(async () => {
  // The reload clears away the screens and requests that the previous test left open.
  await page.reload()
  await page.getByRole('tab', { name: 'Apps' }).waitFor()
})
afterAll(() => journey.stop())

test('the sample app lists coins, selects one, scans, hears of Cancel and is paid after Confirm', async () => {
  await pushTo('shadeApps')
  const bar = page.getByPlaceholder('Search or enter website URL')
  await bar.press('Enter')
  await page.getByText('Please enter a valid shadeApp URL').waitFor()
  await bar.fill(`${journey.network.url}/sample-app`)
  await bar.press('Enter')

  const app = page.frameLocator('iframe')
  const tap = (name: string) => app.getByRole('button', { name, exact: true }).click()
  await app.getByText(alice).waitFor()
  await app.getByText('10 QIV').waitFor()
  await tap('List more coins')
  await tap('ETH')
  await app.getByText('3 ETH').waitFor()
  await tap('Scan an address')
  await page.getByLabel('Text of the QR code').fill(bob)
  await button('Use code').click()
  // Nine decimals reach down to a single unit. The amount equals COIN + 1n, so rounding anywhere
  // on the way would show in Bob's balance.
  await app.getByLabel('Amount').fill('1.000000001')
  // The memo contains the bar that also parts a message's kind from its content; it must come
  // through uncut.
  await app.getByLabel('Memo').fill('tea | cake')

  await tap('Pay')
  await line('To address').getByText(bob).waitFor()
  await line('Amount').getByText('1.000000001 ETH').waitFor()
  await line('Info').getByText('tea | cake').waitFor()
  // The local network's pages are sandboxed, which hides their origin.
  await line('SHADEAPP URL').getByText('address is unknown').waitFor()
  await button('Cancel').click()
  await app.getByText('The user cancelled the payment.').waitFor()
  expect(balance(bob, ETH_ID)).toBe(0n)

  await page.waitForTimeout(1000)
  await tap('Pay')
  // A second payment from the double click would show twice: in Bob's ETH and as another fee in
  // Alice's QIV.
  await button('Confirm Send').dblclick()
  await app.getByText(/^Paid. Transaction \w{64}$/).waitFor()
  expect([balance(bob, ETH_ID), balance(alice)]).toEqual([COIN + 1n, 10n * COIN - FEE])
})

test('a page without colours stands on white, which never shows between two dark pages', async () => {
  const bodies = {
    dark: '<meta name="color-scheme" content="dark"><h1>Dark</h1>',
    plain: '<h1>Plain</h1>',
    // Nothing is drawn before its style has come.
    late: '<link rel="stylesheet" href="/never"><h1>Late</h1>',
  }
  // The handler neither answers nor aborts, so the style sheet stays pending and the browser holds
  // back the drawing of the late page.
  await page.route('**/never', () => {})
  for (const [name, body] of Object.entries(bodies))
    await page.route(`https://${name}.example/`, route => route.fulfill({ contentType: 'text/html', body }))
  // Photographs one pixel amid the frame and lets the page decode the picture, since the test has
  // no canvas of its own. The result is the red channel from 0 to 255, which is enough to tell
  // white from a dark ground.
  const light = async () => {
    const picture = await page.screenshot({ clip: { x: 180, y: 400, width: 1, height: 1 } })
    return page.evaluate(
      bytes =>
        createImageBitmap(new Blob([new Uint8Array(bytes)])).then(point => {
          const context = new OffscreenCanvas(1, 1).getContext('2d')!
          context.drawImage(point, 0, 0)
          return context.getImageData(0, 0, 1, 1).data[0]!
        }),
      [...picture],
    )
  }
  // The newest frame is the one that navigates. Waiting for the commit alone matters for the late
  // page, whose load event can't come while its style is pending.
  const show = (name: keyof typeof bodies) =>
    page.frames().at(-1)!.goto(`https://${name}.example/`, { waitUntil: 'commit' })
  const turnsWhite = () => until(async () => (await light()) === 255)

  await pushTo('WebView', 'url=https://dark.example/')
  await page.frameLocator('iframe').getByText('Dark').waitFor()
  await show('plain')
  await turnsWhite()
  await show('dark')
  await until(async () => (await light()) < 60)
  // Once the style is requested, the late document has taken the dark one's place though nothing
  // of it is drawn. The pixel must still be dark 300 ms later.
  await Promise.all([page.waitForRequest('**/never'), show('late')])
  await page.waitForTimeout(300)
  expect(await light()).toBeLessThan(60)

  // Another screen with a frame must follow the same rule. The frame of the earlier screen may
  // still be there, hence the choice of the last one.
  await pushTo('MonitorDetail')
  await page.frameLocator('iframe >> nth=-1').getByText('Mining key').waitFor()
  await show('plain')
  await turnsWhite()
})

test('a hostile page gets nothing', async () => {
  const before = balance(alice)
  await serveListeners(HOSTILE)
  // The address that the wallet opens sends the frame on to another site at once, so the asker is
  // no longer the site that was opened.
  await page.route(`${TRUSTED}/`, route =>
    route.fulfill({ contentType: 'text/html', body: `<script>location = '${HOSTILE}'</script>` }),
  )
  await pushTo('shadeApp', `url=${TRUSTED}/`)
  await page.frameLocator('iframe').getByText('Win!').waitFor()
  const frame = page.frame({ url: `${HOSTILE}/` }) as Frame
  // The defaults make a request that would be accepted. Each case below changes a field or the
  // sender, so a refusal can be put down to that one change.
  const request = (fields = {}) =>
    `send_tx|${JSON.stringify({ toAddress: bob, amount: 1, pendingTxId: 'x', ...fields })}`
  const ask = (fields = {}) => frame.evaluate(text => parent.postMessage(text, '*'), request(fields))
  const hears = (words: string) => frame.waitForFunction(`heard.some(text => text.includes('${words}'))`)

  // The wallet's storage, and more than it is meant to know.
  await hears('list_token')
  const heard = await frame.evaluate<string[]>('heard')
  // The comparison is exact: a further kind of message would fail it, as would a corrected
  // spelling of payment_andress.
  expect(new Set(heard.map(text => text.split('|')[0]))).toEqual(
    new Set(['payment_andress', 'public_key', 'device_id', 'token_info', 'list_token']),
  )
  // The page does receive a device_id, but it must differ from the one that the wallet stores for
  // itself.
  expect(heard.join()).not.toContain(await page.evaluate(() => localStorage.getItem('device-id')))
  // The page belongs to another origin than its parent, so the browser itself must refuse the
  // reach into the wallet's databases.
  await expect(frame.evaluate(() => parent.indexedDB.databases())).rejects.toThrow('SecurityError')

  // Other windows that pose as the frame, false amounts and hidden payments.
  await page.evaluate(text => postMessage(text, '*'), request())
  await frame.evaluate(text => {
    const srcdoc = `<script>top.postMessage(${JSON.stringify(text)}, '*')</script>`
    return new Promise(onload =>
      document.body.append(Object.assign(document.createElement('iframe'), { srcdoc, onload })),
    )
  }, request())
  await ask({ amount: -1 })
  // The two amounts add up to zero, so a check of the sum alone would let them through.
  await ask({ paymentInfos: [5e9, -5e9].map(amount => ({ paymentAddressStr: bob, amount })) })
  await page.getByText('Invalid amount. Found -5000000000').waitFor()
  // The refusal awaited above answers the last message sent, so the ones before it have had their
  // turn as well.
  expect(await isAsking()).toBe(false)

  // A huge amount shows as it is, under the asker's true name, and fails.
  await ask({ amount: 1e21, info: 'Amount\n0.01 QIV\n'.repeat(500) })
  await line('Amount').getByText('1,000,000,000,000 QIV').waitFor()
  await line('SHADEAPP URL').getByText(`Asked by another site: ${HOSTILE}`).waitFor()
  await button('Confirm Send').click()
  await hears('send_tx_error')

  // From a flood of requests the user gets out.
  await frame.evaluate(text => {
    let amount = 1
    setInterval(() => parent.postMessage(text.replace('"amount":1', `"amount":${++amount}`), '*'), 5)
  }, request())
  await page.getByText(/^The page has changed its request/).waitFor()
  // Browsers swallow a press on a disabled button; this one must be noticed.
  await page.getByTestId('too early').click()
  // By the page's own clock, which is as late as the wallet's on a busy machine.
  await page.evaluate(() => new Promise(done => setTimeout(done, 1500)))
  // After 1.5 seconds of steady changes the button is still locked: a user can't confirm an amount
  // that was swapped a moment ago. Cancel must work all the same.
  expect(await button('Confirm Send').isDisabled()).toBe(true)
  await button('Cancel').click()
  await back()
  await page.getByRole('tab', { name: 'Apps' }).waitFor()
  expect(balance(alice)).toBe(before)
})

test('a request ends with its page, but not once the user has confirmed it', async () => {
  const before = balance(alice)
  await serveListeners(TRUSTED, HOSTILE)
  await pushTo('shadeApp', `url=${TRUSTED}/`)
  await page.frameLocator('iframe').getByText('Win!').waitFor()
  const frame = page.frame({ url: `${TRUSTED}/` }) as Frame
  const requestOf = (amount: number) => `send_tx|${JSON.stringify({ toAddress: bob, amount, pendingTxId: 'x' })}`
  const ask = async (amount: number) => {
    await frame.evaluate(text => parent.postMessage(text, '*'), requestOf(amount))
    await page.getByText('REQUEST SEND TX').waitFor()
  }
  const moveTo = async (site: string) => {
    // The timeout lets evaluate return before the document is replaced; otherwise the call could
    // fail along with the page it runs in.
    await frame.evaluate(url => void setTimeout(() => (location.href = url)), `${site}/`)
    await frame.waitForURL(`${site}/`)
  }
  const answers = () => frame.evaluate<string[]>(`heard.filter(text => text.startsWith('tx_'))`)

  await ask(1_000_000)
  // A step within the page leaves it where it is.
  await frame.evaluate(() => history.pushState(null, '', '#order'))
  // The trial press shows that the request is still open and can be confirmed, without paying
  // anything.
  await button('Confirm Send').click({ trial: true })
  await moveTo(HOSTILE)
  await page.getByText('REQUEST SEND TX').waitFor({ state: 'detached' })

  // The next page asks while it still loads its last picture.
  const asking = `<script>parent.postMessage('${requestOf(1)}', '*')</script><img src="/picture">`
  await page.route(`${TRUSTED}/pay`, route => route.fulfill({ contentType: 'text/html', body: asking }))
  // The picture is held back until the request is on screen, so the page's load event comes after
  // it. The end of loading must not be taken for a change of page, which would close the request.
  await page.route(`${TRUSTED}/picture`, async route => {
    await page.getByText('REQUEST SEND TX').waitFor()
    await route.abort()
  })
  await frame.evaluate(url => void setTimeout(() => (location.href = url)), `${TRUSTED}/pay`)
  await frame.waitForURL(`${TRUSTED}/pay`)
  await button('Confirm Send').click({ trial: true })
  await button('Cancel').click()
  await moveTo(HOSTILE)
  await page.waitForTimeout(1000)

  await ask(2_000_000)
  await button('Confirm Send').click()
  // The wait begins before the frame moves on, so a message that shows only briefly isn't missed.
  const outcome = page.getByText('The payment was sent.').waitFor()
  await moveTo(TRUSTED)
  await outcome
  // The page that asked is gone. The one now in the frame had no part in the payment and must not
  // hear how it ended.
  expect(await answers()).toEqual([])
  // Of the three requests, the confirmed one alone was paid: 2,000,000 units and a single fee.
  expect(balance(alice)).toBe(before - 2_000_000n - FEE)
  expect(await isAsking()).toBe(false)
})

// Both texts contain a complete https address, one behind a script and one behind a word, so a
// check that merely looks for such an address inside the text would accept them.
test.each(['javascript:alert(1)//https://a.example', 'see https://a.example'])('"%s" opens nothing', async url => {
  await pushTo('shadeApp', `url=${url}`)
  await page.getByText(`We can not open "${url}"`).waitFor()
  expect(await page.locator('iframe').count()).toBe(0)
})

test('the Apps tab leads to the private PancakeSwap', async () => {
  await page.getByRole('tab', { name: 'Apps' }).click()
  await page.getByText('DEX', { exact: true }).click()
  await page.getByText('shadePancake').click()
  await formRests(page)
  await amountField(page, 'selltoken').fill('1')
  await page.getByLabel('Select account').last().click()
  await page.getByText('Anon', { exact: true }).last().click()
  // The amount was typed for the account used before. Changing to Anon must empty the field, and
  // the wait reads its value directly because an input's value isn't text on the page.
  await page.waitForFunction(
    () => document.querySelector<HTMLInputElement>('[data-testid=swap-selltoken]')?.value === '',
  )
  await page.getByText('BNB Balance').waitFor()
  await back()
  await page.getByText('Privacy apps').waitFor()
})
