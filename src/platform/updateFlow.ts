import { createElement, useEffect, type ComponentType } from 'react'
import { alert } from './alert'
import { onAppStateChange } from './appState'
import type { UpdateMetadata, UpdateOptions, UpdateProgress, Updates, UpdateStatus } from './updateTypes'

export interface FoundUpdate {
  id: string
  isMandatory: boolean
}

/** Where updates come from: a phone's update service, or the local network for a browser. */
export interface UpdateSource {
  /** Nothing while the script that came with the app runs. */
  runningId: string | undefined
  /** The newest update. A service may name the running one. */
  find(): Promise<FoundUpdate | undefined>
  /** Fetches it, checks it, and keeps it for the next start. */
  download(update: FoundUpdate, onProgress: (progress: UpdateProgress) => void): Promise<void>
  /** Starts the app anew, with the downloaded update. */
  install(): void
  metadata(): Promise<UpdateMetadata | null>
}

const TITLE = 'Update available'

const askForUpdate = (label: string) =>
  new Promise<boolean>(resolve =>
    alert(
      TITLE,
      'An update is available. Would you like to install it?',
      [
        { text: 'Ignore', style: 'cancel', onPress: () => resolve(false) },
        { text: label, onPress: () => resolve(true) },
      ],
      { cancelable: false },
    ),
  )

const announceUpdate = () =>
  new Promise<void>(resolve =>
    alert(TITLE, 'An update is available that must be installed.', [{ text: 'Continue', onPress: resolve }], {
      cancelable: false,
    }),
  )

const untilFree = async ({ mayRestart }: UpdateOptions) => {
  while (!mayRestart()) await new Promise(resolve => setTimeout(resolve, 1000))
}

/**
 * The road of an update, the same on every platform. An optional one is asked for, if at all, before its download, and
 * installed when the user comes back after a while. A mandatory one is announced once it is there, and then installed.
 */
export const createUpdates = (source: UpdateSource): Updates => {
  let running = false
  /** Downloaded in this run and not yet installed. */
  let waiting: string | undefined
  /** The root's own check, while it runs. */
  let atStart: Promise<void> | undefined

  const installAfterPause = ({ minimumBackgroundDuration, mayRestart }: UpdateOptions) => {
    let leftAt: number | undefined
    const stop = onAppStateChange(state => {
      // Who left in the middle of a payment comes back to see how it ended.
      if (state === 'background') leftAt = mayRestart() ? Date.now() : undefined
      if (state !== 'active' || leftAt === undefined) return
      const away = Date.now() - leftAt
      leftAt = undefined
      if (away < minimumBackgroundDuration * 1000 || !mayRestart()) return
      stop()
      source.install()
    })
  }

  const run = async (
    options: UpdateOptions,
    onStatus: (status: UpdateStatus) => void,
    onProgress: (progress: UpdateProgress) => void,
  ) => {
    onStatus('checking')
    const update = await source.find()
    if (!update || update.id === source.runningId) return onStatus('upToDate')
    if (update.id === waiting) return onStatus('installed')
    if (!update.isMandatory && options.updateDialog) {
      onStatus('awaitingUser')
      if (!(await askForUpdate(options.updateDialog.optionalInstallButtonLabel))) return onStatus('ignored')
    }
    onStatus('downloading')
    await source.download(update, onProgress)
    if (update.isMandatory) {
      // A payment may have begun just before the dialog showed: then it comes once more, and no restart by surprise.
      do {
        await untilFree(options)
        onStatus('awaitingUser')
        await announceUpdate()
      } while (!options.mayRestart())
    }
    onStatus('installing')
    waiting = update.id
    onStatus('installed')
    if (update.isMandatory) source.install()
    else installAfterPause(options)
  }

  const synchronise: Updates['synchronise'] = async (options, onStatus = () => {}, onProgress = () => {}) => {
    // The tab bar's check comes right after the root's. Turned away, it would never tell what is new in an update.
    if (atStart) await atStart
    if (running) return onStatus('alreadyRunning')
    running = true
    try {
      await run(options, onStatus, onProgress)
    } catch (error) {
      onStatus('error')
      throw error
    } finally {
      running = false
    }
  }

  const checkAtStart = async (options: UpdateOptions) => {
    atStart = synchronise(options).catch(() => undefined)
    await atStart
    atStart = undefined
  }

  return {
    synchronise,
    getUpdateMetadata: source.metadata,
    withUpdates:
      (options, begin = check => void check()) =>
      <P extends object>(Root: ComponentType<P>) => {
        const Updated = (props: P) => {
          useEffect(() => {
            begin(() => checkAtStart(options))
          }, [])
          return createElement(Root, props)
        }
        return Updated
      },
  }
}
