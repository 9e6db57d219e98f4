/*
 * Runs the check for a script update and turns the service's reports into log entries and
 * component state. Mounting starts a check, and the caller can start more through `check`. Each
 * status goes through `onStatus`; `upToDate` leads on to the news of a first run. What must
 * outlast the component, such as a refusal, is kept in module variables.
 */
import { useCallback, useEffect, useState } from 'react'
import { updates, type UpdateMetadata, type UpdateProgress, type UpdateStatus } from '@/platform/updates'
import { actionLogEvent } from '@/screens/settings/state/actionLogEvent'
import { useAppDispatch } from '@/utils/store/state'
import { updateOptions } from './updateOptions'

const options = { ...updateOptions, updateDialog: { optionalInstallButtonLabel: 'Update' } }

const LOG_LINES: Partial<Record<UpdateStatus, string>> = {
  checking: 'Checking for update.',
  downloading: 'Downloading package.',
  awaitingUser: 'Awaiting user action.',
  installing: 'Installing update.',
  upToDate: 'App up to date.',
  ignored: 'Update cancelled by user.',
  installed: 'Update installed and will be applied on restart.',
  error: 'An unknown error occurred.',
}

// Both hold until the app starts again.
let newsShown = false
/**
 * Set when the user declines, and read at the start of each later check.
 */
let ignored = false

interface Updating {
  downloading: boolean
  updating: boolean
  /** The update that runs for the first time and says what is new in it. */
  firstRun?: UpdateMetadata
}

/** Gives the check for an update of the app's script, which asks the user about it, and how far it is. */
export const useUpdates = () => {
  const dispatch = useAppDispatch()
  const [state, setState] = useState<Updating>({ downloading: false, updating: false })

  const check = useCallback(async () => {
    const log = (desc: string) => dispatch(actionLogEvent({ desc }))
    // Merges into the latest state, so reports that follow each other quickly don't undo each
    // other's fields.
    const change = (part: Partial<Updating>) => setState(last => ({ ...last, ...part }))

    const displayNews = async () => {
      if (newsShown) return
      try {
        const running = await updates.getUpdateMetadata()
        log(JSON.stringify(running))
        // `newsShown` is looked at again because another check may have shown the news while this
        // one awaited the metadata.
        if (!running?.isFirstRun || !running.description || newsShown) return
        newsShown = true
        change({ firstRun: running })
      } catch (error) {
        console.debug('DISPLAY NEWS', error)
      }
    }

    // Installing clears `downloading` as it sets `updating`, so there is no gap in which the
    // reminder could slip in. `installed` changes neither.
    const onStatus = (status: UpdateStatus) => {
      const line = LOG_LINES[status]
      if (line) log(`[CODE_PUSH] ${line}`)
      if (status === 'downloading') change({ downloading: true })
      if (status === 'installing') change({ updating: true, downloading: false })
      if (status === 'upToDate') void displayNews()
      if (status === 'ignored') ignored = true
      if (status === 'error') change({ updating: false, downloading: false })
    }

    const onProgress = (progress: UpdateProgress) => {
      // Rounded down: 1 of 3 bytes gives 33, and 100 comes only with the last byte.
      const percent = Math.floor((progress.receivedBytes / progress.totalBytes) * 100)
      log(JSON.stringify({ percent, progress }))
    }

    if (ignored) return
    try {
      await updates.synchronise(options, onStatus, onProgress)
    } catch (error) {
      console.debug('CODE PUSH ERROR', error)
    }
  }, [dispatch])

  useEffect(() => void check(), [check])

  // Takes the news off the screen only; `newsShown` stays true, so a later check doesn't bring it
  // back.
  const closeNews = useCallback(() => setState(last => ({ ...last, firstRun: undefined })), [])
  return { ...state, check, closeNews }
}
