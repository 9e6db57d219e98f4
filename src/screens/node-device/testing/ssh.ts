// For `jest.mock('../api/ssh', () => require('./ssh'))`.

export const fakeSsh = {
  failAt: undefined as 'connect' | 'execute' | undefined,
  commands: [] as { host: string; command: string }[],
  connects: 0,
  /** Connections that nobody has closed. */
  open: 0,
}

/**
 * The attempt is counted before it can fail, but `open` grows only on success, so a failed connect
 * leaves nothing to close.
 */
export const connectSsh: typeof import('../api/ssh').connectSsh = async host => {
  fakeSsh.connects++
  if (fakeSsh.failAt === 'connect') throw new Error(`Could not connect to ${host}`)
  fakeSsh.open++
  return {
    execute: async command => {
      // Thrown before the push, so `commands` holds only those that were accepted.
      if (fakeSsh.failAt === 'execute') throw new Error('The Node refused the command.')
      fakeSsh.commands.push({ host, command })
      return ''
    },
    disconnect: () => void fakeSsh.open--,
  }
}

/**
 * Disconnects on failure as well, so `open` falls back either way.
 */
export const runOverSsh: typeof import('../api/ssh').runOverSsh = async (host, command) => {
  const connection = await connectSsh(host)
  return connection.execute(command).finally(connection.disconnect)
}
