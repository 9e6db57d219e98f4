import type { DatabaseChild } from '@/platform/realtimeDatabase'
import { deviceChannel } from '@/settings'
import { delay, excuteWithTimeout } from '@/utils/async/wait'
import { ChannelAccount } from './ChannelAccount'
import type { DeviceAction } from './DeviceAction'

export const MAIL_UID_FORMAT = deviceChannel.mailSuffix
export const PHONE_CHANNEL_FORMAT = '_PHONE'
export const DEVICE_CHANNEL_FORMAT = ''
/** Never log or show it. */
export const FIREBASE_PASS = deviceChannel.password

const WRITE_SECONDS = 5
const PAUSE_SECONDS = 3
/** The one command that a device answers again and again. */
const PROGRESS = 'update_firmware_status'

export interface ChannelAnswer {
  /** Below 0: there was no answer. */
  status?: number
  action?: string
  data?: unknown
}

type Callback = (answer: ChannelAnswer) => void

const offline = (): ChannelAnswer => ({ status: -1, data: { message: 'Device is offline !!!' } })

/**
 * Carries one command to a device and its answer back. Under the device's account in the realtime database the phone
 * appends to "{product id}", and the device answers under "{product id}_PHONE". Answers name only their command, so
 * one that is left over from an earlier command of the same kind counts too.
 */
export class DeviceChannel extends ChannelAccount {
  private username = ''
  private password = ''
  private readonly dictCallback = new Map<string, { key: string; callback: Callback }[]>()
  /** By the action's key: 1 while it waits, 0 when it was answered or given up. */
  private readonly dictKey = new Map<string, 0 | 1>()
  /** What ends each listen under way. */
  private readonly listens = new Set<() => void>()

  addActionCallback({ key, data: { action: command } }: DeviceAction, callback: Callback): void {
    if (!command) return
    this.dictCallback.set(command, [...(this.dictCallback.get(command) ?? []), { key, callback }])
    this.dictKey.set(key, 1)
  }

  /** The callback is called once: with the answer, or with status -1. Never rejects. */
  async sendAction(
    name: string,
    password: string,
    action: DeviceAction,
    callback: Callback,
    seconds?: number,
    tries = 4,
  ) {
    this.username = name
    this.password = password
    if (await this.enter()) await this.send(action, callback, seconds, tries)
    else callback(offline())
  }

  async send(action: DeviceAction, callback?: Callback, seconds = 8, tries = 4): Promise<void> {
    if (callback) this.addActionCallback(action, callback)
    const uid = await this.enter()
    const message = action.buildAction(`${uid}/${action.source}`)
    const write = async () => !!(await this.enter()) && this.push(`/${uid}/${action.dest}`, message)
    // A listen outlasts its attempt, so that a late answer is still taken.
    const listen = () => excuteWithTimeout(this.startListenData(action.source), seconds).catch(() => false)

    for (let attempt = 0; uid && attempt < tries; attempt++) {
      const [isWritten, isAnswered] = await Promise.all([write(), listen()])
      if (isWritten && isAnswered) return
      await delay(PAUSE_SECONDS)
    }
    this.checkTimeout(action)
  }

  async push(path: string, message: object): Promise<boolean> {
    try {
      await excuteWithTimeout((await this.database()).append(path, message), WRITE_SECONDS)
      return true
    } catch {
      return false
    }
  }

  /** Whether the first child of the phone's inbox answered a waiting command. Any other empties the inbox. */
  async startListenData(channel: string): Promise<boolean> {
    try {
      const uid = await this.enter()
      const database = await this.database()
      if (!uid || this.hasEnded()) return false
      const path = `/${uid}/${channel}`
      return await new Promise<boolean>(resolve => {
        const stop = database.onFirstChild(path, child => {
          // Taken at once: another listen of this command must not see the answer and take it for a stranger's.
          const isTaken = !!child && this.take(child)
          if (child) database.remove(isTaken ? `${path}/${child.key}` : path).catch(() => {})
          resolve(isTaken)
          if (this.hasEnded()) this.endListens()
        })
        this.listens.add(() => {
          stop()
          resolve(false)
        })
      })
    } catch {
      return false
    }
  }

  /** Gives the command up, unless its answer has come. */
  checkTimeout({ key, data: { action: command = '' } }: DeviceAction): void {
    if (this.dictKey.get(key) === 1) {
      this.dictKey.set(key, 0)
      for (const entry of this.dictCallback.get(command) ?? []) if (entry.key === key) entry.callback(offline())
    }
    if (this.hasEnded()) this.endListens()
  }

  async stopListenData(): Promise<true> {
    this.endListens()
    return true
  }

  async logout(): Promise<boolean> {
    if (!this.currentUser) return true
    await this.stopListenData()
    try {
      await (await this.database()).signOut()
      return true
    } catch {
      return false
    }
  }

  private enter(): Promise<string | undefined> {
    return this.isAuth(this.username, this.password)
  }

  private take({ value }: DatabaseChild): boolean {
    const answer = (value as { data?: ChannelAnswer } | null)?.data
    const command = answer?.action ?? ''
    const waiting = (this.dictCallback.get(command) ?? []).filter(({ key }) => this.dictKey.get(key) === 1)
    for (const { key, callback } of waiting) {
      if (command !== PROGRESS) this.dictKey.set(key, 0)
      callback({ status: 1, ...answer })
    }
    if (command !== PROGRESS) this.dictCallback.delete(command)
    return waiting.length > 0
  }

  private hasEnded(): boolean {
    return this.dictKey.size > 0 && ![...this.dictKey.values()].includes(1)
  }

  /** A listen that outlived its command would delete the answers to later ones. */
  private endListens(): void {
    for (const end of this.listens) end()
    this.listens.clear()
  }
}
