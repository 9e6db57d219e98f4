import { Buffer } from 'buffer'
import {
  BaseStream,
  CommandRequestMessage,
  SshAlgorithms,
  SshClientSession,
  SshSessionConfiguration,
  type SshChannel,
} from '@microsoft/dev-tunnels-ssh'
import { connectTcp, type TcpConnection } from '@/platform/tcp'
import type { SshConnection } from './ssh'

// A few files of the package take it for granted.
globalThis.Buffer ??= Buffer

const LOGIN_TIME = 20_000
const COMMAND_TIME = 20_000

class TcpStream extends BaseStream {
  private connection?: TcpConnection

  async open(host: string, port: number) {
    this.connection = await connectTcp(host, port, {
      onData: bytes => this.onData(Buffer.from(bytes)),
      onClose: () => this.onEnd(),
    })
  }

  async write(data: Buffer) {
    this.connection?.write(data)
  }

  async close() {
    this.dispose()
  }

  override dispose() {
    this.connection?.close()
    super.dispose()
  }
}

const configuration = () => {
  const config = new SshSessionConfiguration()
  // The other key exchanges compute in script, which would stall a phone.
  const { ecdhNistp256Sha256, ecdhNistp384Sha384 } = SshAlgorithms.keyExchange
  config.keyExchangeAlgorithms.splice(0, Infinity, ecdhNistp256Sha256!, ecdhNistp384Sha384!)
  return config
}

const within = <T>(time: number, work: Promise<T>) =>
  new Promise<T>((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('The Node did not answer in time.')), time)
    work.then(resolve, reject).finally(() => clearTimeout(timer))
  })

const run = async (channel: SshChannel, command: string) => {
  const output: Buffer[] = []
  channel.onDataReceived(data => {
    output.push(Buffer.from(data))
    channel.adjustWindow(data.length)
  })
  const closed = new Promise<{ exitStatus?: number; exitSignal?: string; error?: Error }>(done =>
    channel.onClosed(done),
  )
  const request = Object.assign(new CommandRequestMessage(), { command, wantReply: true })
  if (!(await channel.request(request))) throw new Error('The Node refused the command.')
  const { exitStatus, exitSignal, error } = await closed
  if (exitStatus || exitSignal || error) throw new Error('The command failed on the Node.')
  return Buffer.concat(output).toString()
}

export interface SshLogin {
  host: string
  port: number
  user: string
  password: string
}

export const openSshSession = async ({ host, port, user, password }: SshLogin): Promise<SshConnection> => {
  const stream = new TcpStream()
  const session = new SshClientSession(configuration())
  const disconnect = () => {
    session.dispose()
    stream.dispose()
  }
  // The app is never told a device's host key, so it has none to compare with.
  session.onAuthenticating(event => {
    event.authenticationPromise = Promise.resolve({})
  })
  const logIn = async () => {
    await session.connect(stream)
    if (!(await session.authenticate({ username: user, password }))) throw new Error('The Node refused the login.')
  }

  try {
    await stream.open(host, port)
    await within(LOGIN_TIME, logIn())
  } catch (error) {
    disconnect()
    throw error
  }
  return {
    execute: command =>
      within(
        COMMAND_TIME,
        session.openChannel().then(channel => run(channel, command)),
      ),
    disconnect,
  }
}
