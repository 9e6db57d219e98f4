import { startDevnet, type Devnet } from 'devnet'
import { fakeTcp } from '@/platform/testing/tcp'
import { runOverSsh } from './ssh'
import { openSshSession } from './sshSession'

const CODE = 'QN-2400-100001'
const HOST = '192.168.1.21'

let network: Devnet
beforeEach(async () => {
  network = await startDevnet({ port: 0 })
  fakeTcp.routes.set(`${HOST}:22`, await network.controls.devicePort(CODE, 'ssh'))
})
afterEach(() => {
  jest.useRealTimers()
  return network.close()
})

const received = () => network.controls.device(CODE).received

test('logs in with the factory account and hands over the command unchanged', async () => {
  await runOverSsh(HOST, "tmux send-keys 'rm é' C-m")
  expect(received()).toEqual([{ end: 'ssh', text: "tmux send-keys 'rm é' C-m" }])
})

test('rejects for an unreachable host, a wrong password and a refused command', async () => {
  await expect(runOverSsh('192.168.1.99', 'true')).rejects.toThrow('Could not connect')
  await expect(openSshSession({ host: HOST, port: 22, user: 'ruz', password: 'x' })).rejects.toThrow('the login')
  network.controls.troubleDevice(CODE, { kind: 'refusing' })
  await expect(runOverSsh(HOST, 'true')).rejects.toThrow('refused the command')
})

test('gives up on a device that keeps silent', async () => {
  jest.useFakeTimers({ advanceTimers: true, doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] })
  network.controls.troubleDevice(CODE, { kind: 'silent' })
  const outcome = expect(runOverSsh(HOST, 'true')).rejects.toThrow('in time')
  while (!received().length) await new Promise(setImmediate)
  jest.advanceTimersByTime(20_000)
  await outcome
})
