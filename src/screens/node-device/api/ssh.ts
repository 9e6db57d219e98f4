import { provideSubtleCrypto } from '@/platform/subtleCrypto'
import { nodeDevice } from '@/settings'

export interface SshConnection {
  /** Runs one command and gives its output. Rejects when the device refuses it, reports a failure or stays silent. */
  execute(command: string): Promise<string>
  disconnect(): void
}

/** Logs in to the device at an address with the SSH account that all devices have. Every wait ends. */
export const connectSsh = async (host: string): Promise<SshConnection> => {
  // The package chooses its cryptography when it is loaded.
  await provideSubtleCrypto()
  const { openSshSession } = await import('./sshSession')
  return openSshSession({ host, port: nodeDevice.sshPort, user: nodeDevice.sshUser, password: nodeDevice.sshPassword })
}

/** Runs one command over a connection of its own, which is closed whatever happens. */
export const runOverSsh = async (host: string, command: string): Promise<string> => {
  const connection = await connectSsh(host)
  try {
    return await connection.execute(command)
  } finally {
    connection.disconnect()
  }
}
