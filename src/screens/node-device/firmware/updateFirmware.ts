import { isPrivateAddress } from '@/screens/node/models/lanAddress'
import { connectSsh, type SshConnection } from '../api/ssh'
import { SSHCommandUpdateNode } from '../models/sshCommands'

/** How long a device is given for its update, which nobody watches. */
const UPDATE_TIME = 60_000

export interface UpdateRequest {
  host: unknown
  accessToken: string | null | undefined
  refreshToken: string | null | undefined
}

/** Makes a device fetch and run the update script. Tells, a minute later, that it took the command; never rejects. */
export const updateFirmware = async ({ host, accessToken, refreshToken }: UpdateRequest): Promise<boolean> => {
  // The host comes from a log that anyone can write to, or from a push message, and gets a password and the tokens.
  if (typeof host !== 'string' || !isPrivateAddress(host)) return false

  let connection: SshConnection | undefined
  try {
    // First, so that no connection is opened for a command that can't be made safely.
    const command = SSHCommandUpdateNode(accessToken ?? '', refreshToken ?? '')
    connection = await connectSsh(host).catch(() => undefined)
    console.debug(`CONNECT TO SSH ${connection ? 'SUCCESS' : 'FAIL'}: ${host}`)
    if (!connection) return false
    await connection.execute(command)
    await new Promise(done => setTimeout(done, UPDATE_TIME))
    return true
  } catch {
    console.debug(`UPDATE FIRMWARE NODE BY SSH FAIL: ${host}`)
    return false
  } finally {
    connection?.disconnect()
  }
}
