/*
 * Runs the portal end to end against a devnet started afresh for each test, over the HTTP routes a
 * wallet would call. Deposits are played through the devnet's controls and burns are sent by a
 * spender straight to its chain. Both settle in steps, so the first test polls the histories
 * before it compares balances.
 */
import { PortalV4UnshieldRequestMeta, QIVIDSTR } from 'chain-sdk/protocol'
import { startDevnet, type Devnet } from '../index'
import { COINS } from '../seed/coins'
import { logIn, until } from '../testing/client'
import { createSpender } from '../testing/spender'

const { tokenID } = COINS.find(({ portal }) => portal)!

let devnet: Devnet
afterEach(() => devnet.close())

test('BTC comes in through a registered address and goes out again; too little is given back', async () => {
  devnet = await startDevnet({ port: 0, blockTime: 0 })
  const api = await logIn(devnet)
  const [user, other] = [createSpender(devnet.chain), createSpender(devnet.chain)]
  const moves = async (kind: string) =>
    (await api.get(`/portal/${kind}?PaymentAddress=${user.address}&TokenID=${tokenID}`)).result as Record<
      string,
      unknown
    >[]

  const account = { TokenID: tokenID, PaymentAddress: user.address, ChainName: 'testnet' }
  const { Address } = (await api.post('/portal/shielding-address', account)).result as { Address: string }
  const registered = () => api.get(`/portal/registration?PaymentAddress=${user.address}&ShieldingAddress=${Address}`)
  expect((await registered()).result).toBe(false)
  // Registration derives the address again from the caller's own key, so another account can't
  // match it and gets a 400.
  const stolen = await api.post('/portal/registration', { PaymentAddress: other.address, ShieldingAddress: Address })
  expect(stolen.status).toBe(400)
  await api.post('/portal/registration', { PaymentAddress: user.address, ShieldingAddress: Address })
  expect((await registered()).result).toBe(true)

  devnet.controls.deposit(Address, '0.01')
  // SUCCESS comes only after six confirmations and once the minting transaction is confirmed, so
  // the balance can be read right after.
  await until(async () => (await moves('shields')).some(({ status }) => status === 'SUCCESS'))
  // 0.01 coin at eight shielded decimals is 1,000,000 base units.
  expect(await moves('shields')).toMatchObject([{ amount: 1_000_000, confirmations: 6, externalAddress: Address }])
  expect(devnet.chain.balance(user.address, tokenID)).toBe(1_000_000n)

  devnet.chain.give(user.address, QIVIDSTR, 1000)
  const out = { tokenID, type: PortalV4UnshieldRequestMeta, remoteAddress: Address }
  user.burn({ ...out, amount: 400_000n })
  user.burn({ ...out, amount: 10n })
  const done = await until(async () => {
    const all = await moves('unshields')
    // The length check matters, because every() is true for a list that is still empty.
    return all.length === 2 && all.every(({ status }) => status === 'COMPLETE' || status === 'REFUND') && all
  })
  expect(done.find(({ status }) => status === 'REFUND')).toMatchObject({ amount: 10 })
  // 1,000,000 - 400,000 - 10 + 10 given back = 600,000.
  expect(devnet.chain.balance(user.address, tokenID)).toBe(600_000n)
})

test('an account or a coin that the portal can’t serve is told so', async () => {
  devnet = await startDevnet({ port: 0, blockTime: 0 })
  const api = await logIn(devnet)
  // The coin is valid here, so it is the unreadable account that brings the refusal.
  const { error } = await api.post('/portal/shielding-address', { TokenID: tokenID, PaymentAddress: 'nobody' })
  expect(error?.Message).toContain('Shielding address is not compatible')
  expect((await api.get(`/portal/coins/${QIVIDSTR}`)).result).toEqual({ IsPortal: false })
})
