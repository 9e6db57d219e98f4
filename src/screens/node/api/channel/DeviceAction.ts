export interface ActionData {
  /** The command's key. */
  action?: string
  /** Microseconds since the epoch. */
  timestamp?: number
  [field: string]: unknown
}

/** One command to a device. */
export class DeviceAction {
  static readonly TYPE = { PRODUCT_CONTROL: 'product_control', QUORLAN: 'quorlan' } as const

  readonly type: string
  /** The phone's side of the channel. */
  readonly source: string
  readonly data: ActionData
  readonly myProtocal: string
  /** The device's side of the channel. */
  readonly dest: string
  /** Names the command while it waits for its answer. */
  readonly key: string

  constructor(type: string, source: string, data: ActionData, myProtocal: string, dest: string) {
    const now = Date.now() * 1000
    this.type = type
    this.source = source
    this.data = { ...data, timestamp: data.timestamp ?? now }
    this.myProtocal = myProtocal
    this.dest = dest
    this.key = `${data.action} + ${now}`
  }

  /** The message as the device reads it. */
  buildAction(source: string = this.source) {
    return { type: this.type, source, data: this.data, protocal: this.myProtocal }
  }
}
