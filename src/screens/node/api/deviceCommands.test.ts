/** The channel, in fake time, against a scripted device. */
import { memoryDatabase } from '@/platform/testing/realtimeDatabase'
import { Device } from '@/services/node/Device'
import { deviceCommands } from './deviceCommands'
import { getLastUpdateFirmwareTime } from './firmwareApi'

// The automatic mock returns undefined from both functions, so a test that reaches them must
// supply promises itself.
jest.mock('./firmwareApi')

const INBOX = '/uid-p1/p1'
const PHONE = '/uid-p1/p1_PHONE'
const device = new Device({ product_id: 'p1' })

/**
 * An inbox that was never written to reads as an empty list.
 */
const written = () => (memoryDatabase.children.get(INBOX) ?? []).map(({ value }) => value)
/**
 * Puts an answer down at once, whether or not a command was sent. The action name is what ties it
 * to a command.
 */
const answer = (action: string, data: object) => memoryDatabase.put(PHONE, { data: { action, data } })
/**
 * Answers each written command 100 ms later under the command's own action name, so one script
 * serves calls that send several different commands.
 */
const answerWith = (result: object) => {
  memoryDatabase.onAppend = (_path, message) => {
    setTimeout(() => answer((message as { data: { action: string } }).data.action, result), 100)
  }
}
/**
 * The async variant lets promise callbacks run between timers; without that, code awaiting one
 * timer would never get to set the next.
 */
const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000)

/** What the call ends with, and after how many seconds. */
const outcome = async (call: Promise<unknown>) => {
  const start = Date.now()
  // The rejection is caught before time moves, so it can't surface as unhandled during the pass.
  // Rounding makes an answer after 100 ms count as 0 seconds.
  const end = call.catch(failure => ({ failure })).then(result => [result, Math.round((Date.now() - start) / 1000)])
  // Longer than the slowest call, 246 s, and long enough for attempts that go on after their
  // caller has given up.
  await pass(300)
  return end
}

beforeEach(() => {
  // The odd 123 ms shows that the written timestamp is in microseconds: the same number times
  // 1000.
  jest.useFakeTimers({ now: 1_700_000_000_123 })
  memoryDatabase.reset()
})
afterEach(() => jest.useRealTimers())

test('a command is written as devices read it, under a new account, and its answer is taken away', async () => {
  answerWith({ status: 1, data: 'joined' })
  expect(await outcome(deviceCommands.updateWifi(device, "'Home'", "'secret'"))).toEqual(['joined', 0])
  expect(written()).toEqual([
    {
      type: 'product_control',
      source: 'uid-p1/p1_PHONE',
      protocal: 'firebase',
      data: {
        action: 'update_wifi',
        chain: 'quorlan',
        type: 'product_control',
        data: { ssid: "'Home'", wpa: "'secret'" },
        timestamp: 1_700_000_000_123_000,
      },
    },
  ])
  expect(memoryDatabase.children.get(PHONE)).toEqual([])
})

// Columns after the call are its result, the seconds it takes and the commands written. The first
// three calls are cut off by their own limit, while updateWifi waits for the channel's timeout and
// turns it into null. For getCurrentWifi, two attempts of 120 s make 240, and the channel spends
// the other 6 s around them.
test.each([
  ['checkVersion', () => deviceCommands.checkVersion(device), null, 20, 2],
  ['pingGetIP', () => deviceCommands.pingGetIP(device, 30), null, 30, 2],
  ['reset', () => deviceCommands.reset(device), false, 18, 1],
  ['updateWifi', () => deviceCommands.updateWifi(device, 'a', 'b'), null, 23, 1],
  [
    'getCurrentWifi',
    () => deviceCommands.getCurrentWifi(device),
    { failure: 'Timeout action = get_current_wifi_name' },
    246,
    2,
  ],
])('%s ends when the device is silent, and leaves no listener', async (_name, call, result, seconds, writes) => {
  expect(await outcome(call())).toEqual([result, seconds])
  // Counted after the full 300 s, so an attempt made after the call has ended is included, such as
  // the second one of pingGetIP.
  expect(written()).toHaveLength(writes)
  expect(memoryDatabase.listeners.size).toBe(0)
})

// Surrounding white space is trimmed, but a path or a port makes the address null, and so does
// status 0 beside a good address.
test.each([
  [{ status: 1, data: ' 192.168.1.20\n' }, '192.168.1.20'],
  [{ status: 1, data: 'evil.example/192.168.1.20' }, null],
  [{ status: 1, data: '192.168.1.20:80' }, null],
  [{ status: 0, data: '192.168.1.20' }, null],
])('the address in %j is %j', async (result, address) => {
  answerWith(result)
  expect(await outcome(deviceCommands.pingGetIP(device))).toEqual([address, 0])
})

test('a refusal carries the device’s words, and no key goes to an address outside the home network', async () => {
  answerWith({ status: 0, message: 'No such network' })
  expect(await outcome(deviceCommands.updateWifi(device, 'a', 'b'))).toEqual([
    { failure: new Error('No such network') },
    0,
  ])

  const fetching = jest.spyOn(globalThis, 'fetch').mockRejectedValue(new Error('Sent'))
  answerWith({ status: 1, data: '203.0.113.5' })
  // The address is well formed, so it gets past bareAddress and is refused by deviceApi. Had it
  // been dropped earlier, the call would resolve with undefined and have no failure.
  expect((await outcome(deviceCommands.sendValidatorKey(device, 'validator-key')))[0]).toHaveProperty('failure')
  expect(fetching).not.toHaveBeenCalled()
})

// Both moments lie beyond the first attempt's 120 s, so the answer must be taken by what follows
// that attempt.
test.each([121, 130])('an answer after %i s is taken, and the inbox is left to later commands', async seconds => {
  const asking = deviceCommands.getCurrentWifi(device)
  await pass(seconds)
  answer('get_current_wifi_name', { status: 1, data: { wifi_name: 'Home' } })
  expect(await asking).toBe('Home')

  await pass(5)
  answer('check_version', { status: 1, data: '1.2.3' })
  await pass(300)
  // The one entry left is the version answer: the wifi answer was removed, and the finished call
  // no longer takes messages.
  expect(memoryDatabase.children.get(PHONE)).toHaveLength(1)
})

// The first attempt ends on the foreign answer and the second succeeds 3 s later. It works because
// checkVersion has two tries.
test('a stale answer to another command costs one attempt', async () => {
  answer('ip_address', { status: 1, data: '10.0.0.1' })
  answerWith({ status: 1, data: '1.2.3' })
  expect(await outcome(deviceCommands.checkVersion(device))).toEqual(['1.2.3', 3])
})

test('without a sign-in or a product id a command ends at once', async () => {
  const timeout = [{ failure: 'Timeout action = get_current_wifi_name' }, 0]
  expect(await outcome(deviceCommands.getCurrentWifi(new Device()))).toEqual(timeout)
  // This device does have a product id, so the sign-in alone stops the second call.
  memoryDatabase.signInError = new Error('No connection')
  expect(await outcome(deviceCommands.getCurrentWifi(device))).toEqual(timeout)
  expect(memoryDatabase.children.size).toBe(0)
})

// Whole minutes are compared: 4.9 counts as 4 and is still within the pause, while 5 is not.
test.each([
  [4.9, 0],
  [5, 1],
])('%d minutes after the last update command, %i more are sent', async (minutes, writes) => {
  const { setLastUpdatefirmwareTime } = jest.requireMock('./firmwareApi')
  // updateFirmware calls catch on the result, so the mock has to return a promise.
  setLastUpdatefirmwareTime.mockResolvedValue(true)
  jest.mocked(getLastUpdateFirmwareTime).mockResolvedValue(require('dayjs')(Date.now() - minutes * 60_000))
  expect(await outcome(deviceCommands.updateFirmware(device, '2.0'))).toEqual([null, 0])
  expect(written()).toHaveLength(writes)
})
