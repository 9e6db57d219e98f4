/*
 * Takes the node list through its life: empty, filled, withdrawn from, unstaked, and with services
 * or storage failing. The page under test holds the wallet, while a second wallet made from the
 * same phrase stakes and reads balances as another device would. One device with the vendor and
 * four virtual nodes, served locally, make up the rows. The tests depend on their order: they
 * share the page, which mostly stays on the list, and the row numbers set by the second test, less
 * the last row once it is removed.
 */
import type { Page } from 'playwright-core'
import { QIVIDSTR } from 'chain-sdk'
import { DEVICE_LABELS } from 'devnet/src/devices/catalog'
import { otherDevice } from './history'
import { createFirstKey, createKeychain } from './keys'
import { openNodes, serveVirtualNode, storedNodes, storeNodes, storeVerifyCode } from './nodeList'
import { openByPush } from './push'
import { onScreen } from './screen'
import { startJourney, swipeAside } from './wallet'

const ONE = 1_000_000_000
const MINUTE = 60_000
/**
 * The keys have to be spelled exactly as the browser writes a colour; one that is not listed shows
 * up as "undefined" in the row.
 */
const DOTS: Record<string, string> = {
  'rgb(140, 156, 157)': 'grey',
  'rgb(255, 149, 0)': 'orange',
  'rgb(37, 205, 214)': 'blue',
  'rgb(100, 161, 33)': 'green',
}

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
let wallet: Awaited<ReturnType<typeof otherDevice>>
/**
 * Starts empty so that the clean-up works even if no test got as far as starting a server.
 */
let servers: Awaited<ReturnType<typeof serveVirtualNode>>[] = []

const { text, shownButton: button, back } = onScreen(() => page)
const rows = () => page.getByTestId('node-row')
const balanceOf = async (name: string) =>
  Number(await wallet.getAccountByName(name)!.getBalance({ tokenID: QIVIDSTR, version: 2 }))

/** Gives up after a minute: a wait without an end would hold up every test behind it. */
const balanceRises = async (name: string, above: number) => {
  // Past the deadline the loop ends without an error, and the expectation after it fails with the
  // balance that was reached.
  const end = Date.now() + MINUTE
  while ((await balanceOf(name)) <= above && Date.now() < end) await page.waitForTimeout(200)
  expect(await balanceOf(name)).toBeGreaterThan(above)
}

/** Each row as "colour name reward button", once all have loaded. */
const shownRows = async (count: number) => {
  // A row's dot comes with its state, so once the last of `count` dots is there the rows can be
  // read.
  await page
    .getByTestId('node-status')
    .nth(count - 1)
    .waitFor()
  const colours = await page.getByTestId('node-status').evaluateAll(dots => dots.map(dot => dot.style.backgroundColor))
  const texts = await rows().allInnerTexts()
  // Each run of other characters becomes one space: "Box", a line break and "0.01" beside a dot of
  // rgb(100, 161, 33) give "green Box 0.01". The hyphen is kept, as it stands for a name in some
  // rows.
  return texts.map((row, i) => `${DOTS[colours[i]!]} ${row.replace(/[^\w.-]+/g, ' ').trim()}`)
}

const pull = async () => {
  await rows().first().waitFor()
  const { x, y } = (await rows().first().boundingBox())!
  // Drags 195 pixels down from just inside the first row. The wait for the answer starts with the
  // release, so that earlier requests are not taken for the one that the pull sets off.
  await page.mouse.move(x + 150, y + 5)
  await page.mouse.down()
  await page.mouse.move(x + 150, y + 200, { steps: 3 })
  await Promise.all([page.waitForResponse(/get-node-info/), page.mouse.up()])
}

beforeAll(async () => {
  journey = await startJourney()
  page = await journey.open()
  wallet = await otherDevice(journey.network, await createFirstKey(page, 'Nodes'))
  // Made in the page and in the second wallet alike, as second keychain of the same phrase, so
  // that both know the keys of "Box".
  await createKeychain(page, 'Box')
  await wallet.createNewAccount('Box')
  await page.reload()
})
afterAll(async () => {
  servers.forEach(server => server.stop())
  await journey.stop()
})

test('without nodes the screen offers to add one, also when the vendor is down', async () => {
  journey.network.controls.fail({ path: '/vendor', connection: 'refused', times: 20 })
  await openNodes(page)
  await text(/Could not reach the Node account service/).waitFor()
  journey.network.controls.heal()
  await button('Add Node Device').waitFor()
  await button('Need help running your node? Use a staking service').waitFor()
  expect(await button('Add Node').count()).toBe(0)
  await back()
})

test('rows show each node in its state, and the stored list holds no private key', async () => {
  const { controls } = journey.network
  const staker = wallet.getAccountByName('Anon')!
  const anon = await staker.getDeserializeInformation()
  const box = await wallet.getAccountByName('Box')!.getDeserializeInformation()
  // Once 1000 QIV are staked, 1 QIV less the fee of 100 units is left, 999999900. That is below
  // ONE, so a later rise above ONE can come from rewards alone.
  controls.give(anon.PaymentAddress, QIVIDSTR, 1001 * ONE)
  // The stake is paid from this money, so the wallet has to see it first.
  await balanceRises('Anon', 0)
  await staker.createAndSendStakingTx({ transfer: { fee: 100 }, extra: { version: 2 } })
  journey.network.chain.mine()

  const { qrCode } = DEVICE_LABELS[0]!
  const stake = { productId: 'product-1', validatorKey: box.ValidatorKey }
  controls.changeDevice(qrCode, { wifi: 'Home', ...stake })
  controls.fundDevice({ qrCode, paymentAddress: box.PaymentAddress, ...stake })
  controls.moveClock(MINUTE)
  // The order decides the rows after the device: Anon's node, which is staked; Box's, which is
  // not; one whose key belongs to no keychain here; and one that tells no key.
  servers = await Promise.all([anon.BLSPublicKey, box.BLSPublicKey, 'stranger', undefined].map(serveVirtualNode))
  // Stored under an older id, which the stake service corrects.
  const device = { product_id: 'older', minerInfo: { qrCodeDeviceId: qrCode, PaymentAddress: box.PaymentAddress } }
  await storeNodes(page, [device, ...servers.map(({ entry }) => entry)])

  await openNodes(page)
  await text('Welcome to the network!').waitFor()
  await button('OK').click()
  await button('Withdraw all rewards').waitFor()
  expect(await shownRows(5)).toEqual([
    'green Box 0.01',
    expect.stringMatching(/^blue Anon 0\.000\d+$/),
    'grey Box 0 Stake',
    'grey - 0 Import',
    // It told no key by which its rewards could be asked for.
    'grey - Import',
  ])
  const stored = await storedNodes(page)
  // The entry was stored as "older", so this also shows that the corrected id was written back.
  expect(stored).toContain('"product_id":"product-1"')
  for (const key of [anon.PrivateKey, box.PrivateKey, box.ReadonlyKey, box.OTAKey]) expect(stored).not.toContain(key)
})

test.each([
  [2, 'Stake', /1000 QIV|Buy QIV/],
  [3, 'Import', /private key/i],
])('in row %i "%s" opens its own screen, not the node’s', async (row, title, words) => {
  // Rows count from 0: 2 is Box's node without a stake, 3 the stranger's. The tap lands on the
  // word inside the row, which must not open the row's own screen as well.
  await rows().nth(row).getByText(title).click()
  await text(words).first().waitFor()
  await back()
  await text('Power').waitFor()
})

test('a node is removed after a confirmation', async () => {
  await swipeAside(page, rows().last())
  await button('Remove').last().click()
  await text('Remove from display').waitFor()
  await page.getByRole('dialog').getByRole('button', { name: 'Remove' }).click()
  // Index 4 is the fifth row, and its absence means that four are left.
  await rows().nth(4).waitFor({ state: 'detached' })
  expect(JSON.parse(await storedNodes(page))).toHaveLength(4)
})

test('withdrawing all tells of a failure, and then pays each node once', async () => {
  const { controls } = journey.network
  const refusal = { status: 400, body: { Error: { Code: -1, Message: 'Not today.' } } }
  controls.fail({ path: 'pool/request-withdraw', answer: refusal })
  // Rewards take two ways, the service for the device and the chain for virtual nodes. The refusal
  // above closes the first and this the second, so no withdrawal can succeed.
  await page.route('**/node', route => route.abort())
  // Not by the button's busy title, which two quick failures may show too briefly to be seen.
  await Promise.all([page.waitForResponse(/request-withdraw/), button('Withdraw all rewards').click()])
  await button('Withdraw all rewards').waitFor()
  // Read after the button has its resting title again, when both attempts are over.
  expect(await text(/^Withdrawal initiated/).count()).toBe(0)
  await page.unrouteAll()

  let withdrawals = 0
  page.on('request', request => {
    if (request.method() === 'POST' && request.url().endsWith('request-withdraw')) withdrawals++
  })
  // The message goes by itself, so the wait for it begins before the press.
  const message = text(/^Withdrawal initiated! Your balance will update when/).waitFor()
  await Promise.all([message, button('Withdraw all rewards').dblclick()])
  expect(await button('Withdrawing all rewards...').isDisabled()).toBe(true)
  await balanceRises('Box', 0)
  await balanceRises('Anon', ONE)
  // Counted after both payouts have arrived, so that a second request from the double click would
  // have had time to show.
  expect(withdrawals).toBe(1)
})

test('one node’s rewards are withdrawn from its own screen', async () => {
  journey.network.controls.moveClock(2 * MINUTE)
  await pull()
  await shownRows(4)
  // The earlier withdrawals changed the balances, so the rise is measured from here.
  const before = { anon: await balanceOf('Anon'), box: await balanceOf('Box') }
  await rows().nth(1).click()
  const message = text(/^Withdrawal initiated! Your balance will update in approx/).waitFor()
  await Promise.all([message, button('Withdraw rewards').click()])
  await balanceRises('Anon', before.anon)
  await back()

  // The first row is the device, paid by the service, and has a message of its own; the row before
  // was a virtual node, paid through the chain.
  await rows().first().click()
  const payout = text(/may take up to 24 hours/).waitFor()
  await Promise.all([payout, button('Withdraw rewards').click()])
  await balanceRises('Box', before.box)
  await back()
})

test('a pull brings the rewards of a node that was silent, and a new visit does not offer them twice', async () => {
  const { controls } = journey.network
  const { entry } = servers[0]!
  const leave = async () => {
    // Makes sure that the list is in front before going back, and gone before anything is stored
    // or opened anew.
    await text('Power').waitFor()
    await back()
    await text('Power').waitFor({ state: 'detached' })
  }
  // Kept to put the four nodes back at the end, as the next tests count on them.
  const all = JSON.parse(await storedNodes(page))
  await leave()
  await storeNodes(page, [entry])
  controls.moveClock(MINUTE)
  // Cuts off the node itself while the services still answer. It cannot tell its key, so the
  // rewards show as 0.
  await page.route(`http://127.0.0.1:${entry.minerInfo.port}/*`, route => route.abort())
  await openNodes(page)
  await text(/^0 QIV ?$/).waitFor()
  await page.unrouteAll()
  // The body has to name a BLS key, which picks the request for this node's rewards. The answer is
  // kept, to be given again after the withdrawal.
  const [info] = await Promise.all([
    page.waitForResponse(
      response => /get-node-info/.test(response.url()) && /BLS/.test(response.request().postData()!),
    ),
    pull(),
  ])

  // As before the block: the service still counts the rewards, and the chain has nothing to say.
  controls.fail({ path: 'get-node-info', answer: { status: 200, body: await info.json() }, times: 9 })
  await button('Withdraw all rewards').click()
  await text(/^Withdrawal initiated! Your balance will update when/).waitFor()
  controls.fail({ path: '/node', body: 'gettransactionbyhash', connection: 'refused', times: 9 })
  await leave()
  await openNodes(page)
  // The service repeats the old rewards and the chain cannot confirm the payment, so the busy
  // title can come only from what the app remembered of the withdrawal.
  await button('Withdrawing all rewards...').waitFor()

  controls.heal()
  await leave()
  await storeNodes(page, all)
  await openNodes(page)
  await shownRows(4)
})

test('a node that is being unstaked turns orange', async () => {
  const staker = wallet.getAccountByName('Anon')!
  await staker.createAndSendStopAutoStakingTx({ transfer: { fee: 100 }, extra: { version: 2 } })
  journey.network.chain.mine()
  await pull()
  expect((await shownRows(4))[1]).toMatch(/^orange Anon/)
})

test('an unfinished setup is offered at every visit, and does not keep the user from the other nodes', async () => {
  const body = { status: 1, data: { product: { product_id: 'other', verify_code: 'unfinished', status: 1 } } }
  // Two answers for the two visits of the loop; coming back from a node's details counts as a
  // visit.
  journey.network.controls.fail({ path: 'verify-code', answer: { status: 200, body }, times: 2 })
  await storeVerifyCode(page, 'unfinished')
  for (let visits = 0; visits < 2; visits++) {
    await rows().first().click()
    await text('Node details').waitFor()
    await back()
    await text('Something stopped unexpectedly').waitFor()
    await page.getByRole('dialog').getByRole('button', { name: 'Back' }).click()
  }
  // The stored code would bring the question up again in the tests that follow.
  await storeVerifyCode(page, '')
})

test('when the service answers nonsense the wait for the rewards ends, and a pull brings them', async () => {
  await back()
  // Valid JSON of the wrong shape. The failure is used up by the first load, so the pull gets a
  // real answer.
  journey.network.controls.fail({ path: 'get-node-info', answer: { status: 200, body: { Result: 7 } } })
  await openNodes(page)
  await text(/^Your rewards could not be loaded/).waitFor()
  await pull()
  await text(/^[\d.]+ QIV ?$/).waitFor()
})

test('a push message opens the help', async () => {
  await openByPush(journey.network, page, 'NodeItemsHelp')
  await text('What the different colors mean').waitFor()
})

test('a full store puts a notice in the list’s place', async () => {
  // The reload comes first because it would undo the change to `put` made below, which lives in
  // the loaded page.
  await page.reload()
  await page.getByRole('tab', { name: 'More' }).waitFor()
  // As a browser refuses a write that is over its quota.
  await page.evaluate(`IDBObjectStore.prototype.put = function () {
    Object.defineProperty(this.transaction, 'error', { value: new DOMException('Quota', 'QuotaExceededError') })
    this.transaction.abort()
  }; 0`)
  await openNodes(page)
  await text('Your Nodes are operating behind the scenes.').waitFor()
})
