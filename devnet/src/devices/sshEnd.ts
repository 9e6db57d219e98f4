/*
 * Lets an SSH client log in and hands each command's text to the device, without running it. The
 * device's mood decides the reply: obeying ends with exit code 0 and no output, refusing rejects
 * the request, and silent leaves it unanswered.
 */
import { generateKeyPairSync } from 'node:crypto'
import { createServer, type Server } from 'node:net'
import ssh2 from 'ssh2'
import { FACTORY } from './catalog'
import type { PlayedDevice } from './playedDevice'

/** Takes the factory's login and single commands. There is no shell, no file transfer and no forwarding. */
export const sshEnd = (onCommand: PlayedDevice['onSsh']): Server => {
  // A new host key for each server, so clients cannot rely on a remembered one.
  const { privateKey } = generateKeyPairSync('ec', { namedCurve: 'prime256v1' })
  const ssh = new ssh2.Server({ hostKeys: [privateKey.export({ type: 'sec1', format: 'pem' })] }, client => {
    client.on('error', () => client.end())
    client.on('authentication', login => {
      const right =
        login.method === 'password' && login.username === FACTORY.sshUser && login.password === FACTORY.sshPassword
      if (right) login.accept()
      else login.reject(['password'])
    })
    client.on('session', acceptSession => {
      acceptSession().on('exec', (accept, reject, { command }) => {
        onCommand(command)
          .then(mood => {
            if (mood === 'refusing') reject()
            if (mood !== 'obeying') return
            const channel = accept()
            channel.exit(0)
            channel.end()
          })
          .catch(() => client.end())
      })
    })
  })
  // A plain TCP server in front gives `ports.ts` ordinary sockets to track and destroy.
  return createServer(socket => ssh.injectSocket(socket))
}
