import { randomUUID } from 'node:crypto'
import { Hono } from 'hono'
import { ErrorCode, originOf, reply, ServiceError } from '../http/reply'

// Over-the-air updates, played for the browser. A browser always runs the script that it was
// served, so a package holds no script and nothing of it is ever run: it is there to be offered,
// downloaded with progress, "installed" by remembering its label, and described at the next start.
//
//   GET /updates/latest?running=<label>   null when nothing newer than `running` is offered, else
//                                         {label, appVersion, description, isMandatory, size, package}
//   GET /updates/packages/<label>         `size` bytes, in pieces, over about a second

export interface Update {
  label: string
  /** version of the installed app that it is made for */
  appVersion: string
  description: string
  isMandatory: boolean
}

const SIZE = 1_200_000
const PIECES = 10
const PAUSE = 100

export type Updates = ReturnType<typeof openUpdates>

export const openUpdates = () => {
  let offered: Update | undefined

  const router = new Hono()
    .get('/latest', c =>
      reply(
        c,
        offered && offered.label !== c.req.query('running')
          ? { ...offered, size: SIZE, package: `${originOf(c)}/updates/packages/${offered.label}` }
          : null,
      ),
    )
    .get('/packages/:label', c => {
      if (offered?.label !== c.req.param('label'))
        throw new ServiceError(ErrorCode.notFound, 'This update is no longer offered.', 404)
      let sent = 0
      const pieces = new ReadableStream<Uint8Array>({
        pull: async stream => {
          await new Promise(resolve => setTimeout(resolve, PAUSE))
          stream.enqueue(new Uint8Array(SIZE / PIECES))
          if (++sent === PIECES) stream.close()
        },
      })
      return c.body(pieces, 200, { 'Content-Type': 'application/octet-stream', 'Content-Length': String(SIZE) })
    })

  return {
    router,
    offer: (update: Partial<Update> = {}): Update =>
      (offered = { label: randomUUID(), appVersion: '5.0.0', description: '', isMandatory: false, ...update }),
  }
}
