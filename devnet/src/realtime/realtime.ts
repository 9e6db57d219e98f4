import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer } from 'ws'
import type { Records } from '../store/records'
import { openAccounts, uidOf } from './accounts'
import { serve } from './connection'
import { openMailboxes } from './mailboxes'

/** The same setting as the app's. */
const MAIL_SUFFIX = process.env.EXPO_PUBLIC_CHANNEL_MAIL_SUFFIX || '@devices.vendor.example'

/** What a device makes of a command: {status, data, message}, or nothing to stay silent. */
export type Answer = (command: Record<string, unknown>) => Promise<object | undefined>

export type Realtime = ReturnType<typeof openRealtime>

/** The realtime database through which phones and node devices talk. */
export const openRealtime = (records: Records) => {
  const accounts = openAccounts(records)
  const mailboxes = openMailboxes()
  const server = new WebSocketServer({ noServer: true, maxPayload: 64 * 1024 })

  return {
    services: accounts.services,
    /** For the "upgrade" event of the HTTP server; false when the request is another's. */
    upgrade: (request: IncomingMessage, socket: Duplex, head: Buffer): boolean => {
      if (!request.url?.startsWith('/.ws?')) return false
      const host = request.headers.host ?? ''
      server.handleUpgrade(request, socket, head, client => serve(client, host, mailboxes, accounts.isSignedIn))
      return true
    },
    /**
     * A device's side of its channel: takes each command out of the inbox and answers it once. Gives the function that
     * ends the listening. What came while the device was away is dropped: nobody waits for those answers any more.
     */
    listen: (productId: string, answer: Answer): (() => void) => {
      const uid = uidOf(productId + MAIL_SUFFIX)
      const inbox = `${uid}/${productId}`
      mailboxes.remove(inbox)
      return mailboxes.listen(inbox, (key, message) => {
        if (!message) return
        mailboxes.remove(inbox, key)
        const { source, data } = message as { source?: unknown; data?: unknown }
        const command = Object(data) as Record<string, unknown>
        answer(command)
          .then(
            result => result && mailboxes.append(String(source), { data: { action: command.action, data: result } }),
          )
          .catch(error => console.error(`The played device ${productId} failed:`, error))
      })
    },
    hangUp: () => server.clients.forEach(socket => socket.terminate()),
  }
}
