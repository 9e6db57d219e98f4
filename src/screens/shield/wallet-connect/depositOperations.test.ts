/*
 * Checks which vault deposits go to, and that nothing is asked of the wallet while the node's
 * answers are unusable or an equal deposit is on its way. start() loads depositOperations afresh
 * for a given network and gives it a node with one fixed reply.
 */
import { vaultContracts } from '@/settings'

const OWN_VAULT = `0x${'33'.repeat(20)}`
const SENDER = `0x${'11'.repeat(20)}`

/** The operations as a run on that network has them, with nodes that answer `reply` to everything. */
const start = (isMainnet: boolean, severDefault?: object, reply?: unknown, catchUp = async () => {}) => {
  // The vault addresses are worked out when the constants module loads. The registry must
  // therefore be cleared first, and the configuration and the node set before depositOperations is
  // required.
  jest.resetModules()
  Object.assign(require('@/startConfig').startConfig, { isMainnet, severDefault })
  require('@/platform/testing/http').answerRequests(require('@/platform/http').http, () => ({ data: reply }))
  const { depositOperations } = require('./depositOperations') as typeof import('./depositOperations')
  // In place of a hash this wallet gives the receiving contract.
  return depositOperations({
    // Without a chain ID in the session the chain check passes, whatever number the node's reply
    // makes.
    getState: () => ({ connected: true, accounts: [SENDER] }),
    catchUp,
    sendTransaction: async ({ to }) => to,
  })
}

// The last record names a vault for Ethereum only, while the deposit is on BSC. Off the main
// network there is no built-in address to fall back on, so it is refused.
test.each([
  ['the first start', true, {}, vaultContracts.production],
  ['a network with a vault', false, { QlnBSCContractAddress: OWN_VAULT }, OWN_VAULT],
  ['a test network without one', false, { QlnContractAddress: OWN_VAULT, QlnBSCContractAddress: '' }, 'refused'],
])('the vault on %s', async (_name, isMainnet, record, vault) => {
  const deposit = start(isMainnet, record, { result: '0x6080' }).handleDepositETH(1, SENDER, 'receiver', true)
  expect(await deposit.catch(() => 'refused')).toBe(vault)
})

test.each([{ result: '0x' }, { result: '0x0' }, { error: { message: 'busy' } }])(
  'the wallet is not asked when the node answers %j for the code of the vault',
  async reply => {
    const operations = start(true, {}, reply)
    await expect(operations.handleDepositETH(1, SENDER, 'receiver', false)).rejects.toThrow(/network/)
    // An approval has to pass the same check as a deposit, before the wallet sees it.
    await expect(operations.handleApproveERC20(OWN_VAULT, SENDER, 0, false)).rejects.toThrow(/network/)
  },
)

// Such answers must fail and not be read as 0, which would pass for a real nonce or an empty
// account.
test.each([{ error: { message: 'busy' } }, { result: '12' }, { result: '0x' }, '<html>', null])(
  'a node that answers %j gives no nonce and no balance',
  async reply => {
    const operations = start(true, {}, reply)
    await expect(operations.handleGetNonce(SENDER, false)).rejects.toThrow(/network/)
    await expect(operations.handleGetBalance(OWN_VAULT, SENDER, false)).rejects.toThrow(/network/)
  },
)

test('a second press while the line is slow asks neither the user nor the wallet', async () => {
  const catchUp = jest.fn(() => new Promise<void>(resolve => setTimeout(resolve, 200)))
  const { handleDepositETH } = start(true, {}, { result: '0x6080' }, catchUp)
  const press = () => handleDepositETH(1, SENDER, 'receiver', false)
  const first = press()
  // Waits until the first press is inside its chain check, the stretch during which an equal
  // deposit is turned away.
  while (!catchUp.mock.calls.length) await new Promise(next => setTimeout(next))
  // The second press has to fail while the first still waits; if it waited as well, the first
  // would win the race with the vault's address.
  expect(await Promise.race([first, press().catch(() => 'ignored')])).toBe('ignored')
  expect(await first).toBe(vaultContracts.production)
})
