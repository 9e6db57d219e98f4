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

const askUser = (update: FoundUpdate, label: string) =>
  new Promise<boolean>(resolve => {
    const install = { text: update.isMandatory ? 'Continue' : label, onPress: () => resolve(true) }
    const ignore = { text: 'Ignore', style: 'cancel' as const, onPress: () => resolve(false) }
    alert(
      'Update available',
      update.isMandatory
        ? 'An update is available that must be installed.'
        : 'An update is available. Would you like to install it?',
      update.isMandatory ? [install] : [ignore, install],
      { cancelable: false },
    )
  })

/** The road of an update, the same on every platform: check, ask, download, install. */
export const createUpdates = (source: UpdateSource): Updates => {
  let running = false
  /** Downloaded in this run and not yet installed. */
  let waiting: string | undefined
  /** The root's own check, while it runs. */
  let atStart: Promise<void> | undefined

  const installAfterPause = (seconds: number) => {
    let leftAt: number | undefined
    const stop = onAppStateChange(state => {
      if (state === 'background') leftAt = Date.now()
      if (state !== 'active' || leftAt === undefined) return
      const away = Date.now() - leftAt
      leftAt = undefined
      if (away < seconds * 1000) return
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
    if (options.updateDialog) {
      onStatus('awaitingUser')
      if (!(await askUser(update, options.updateDialog.optionalInstallButtonLabel))) return onStatus('ignored')
    }
    onStatus('downloading')
    await source.download(update, onProgress)
    onStatus('installing')
    waiting = update.id
    onStatus('installed')
    if (update.isMandatory) source.install()
    else installAfterPause(options.minimumBackgroundDuration)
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
