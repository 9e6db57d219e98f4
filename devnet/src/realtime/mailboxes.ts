// The realtime database as the device channel uses it: mailboxes at "/{uid}/{name}", with a message a child.

/** A child was written, or removed (null); without a key the whole mailbox was removed. */
export type Listener = (key: string | undefined, value: unknown) => void

/** A phone that asks a switched-off device fills its mailbox; the oldest messages go. */
const MOST_MESSAGES = 100

export type Mailboxes = ReturnType<typeof openMailboxes>

/** Messages are forgotten when the local network ends. Names are "{uid}/{name}". */
export const openMailboxes = () => {
  const boxes = new Map<string, Map<string, unknown>>()
  const listeners = new Map<Listener, string>()
  let count = 0

  const tell = (box: string, key: string | undefined, value: unknown) => {
    for (const [listener, heard] of [...listeners]) if (heard === box) listener(key, value)
  }

  const remove = (box: string, key?: string) => {
    if (key === undefined) boxes.delete(box)
    else boxes.get(box)?.delete(key)
    tell(box, key, null)
  }

  const write = (box: string, key: string, value: unknown) => {
    const messages = boxes.get(box) ?? new Map<string, unknown>()
    boxes.set(box, messages.set(key, value))
    if (messages.size > MOST_MESSAGES) remove(box, [...messages.keys()][0])
    tell(box, key, value)
  }

  return {
    read: (box: string): Record<string, unknown> => Object.fromEntries(boxes.get(box) ?? []),
    write,
    remove,
    /** Under a key that sorts after the earlier ones. */
    append: (box: string, value: unknown) => write(box, `m${String(++count).padStart(12, '0')}`, value),
    listen: (box: string, listener: Listener) => {
      listeners.set(listener, box)
      return () => void listeners.delete(listener)
    },
  }
}
