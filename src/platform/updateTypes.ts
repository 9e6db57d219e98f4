import type { ComponentType } from 'react'

export type UpdateStatus =
  | 'checking'
  | 'downloading'
  | 'awaitingUser'
  | 'installing'
  | 'upToDate'
  | 'ignored'
  | 'installed'
  | 'error'
  | 'alreadyRunning'

export interface UpdateOptions {
  /** Asks the user before an optional update; without it such an update is fetched silently. */
  updateDialog?: { optionalInstallButtonLabel: string }
  checkFrequency: 'onAppStart'
  installMode: 'onNextSuspend'
  mandatoryInstallMode: 'immediate'
  /** Seconds in the background after which a downloaded update is installed. */
  minimumBackgroundDuration: number
  /** False while a restart would cut a payment off. */
  mayRestart: () => boolean
}

export interface UpdateProgress {
  receivedBytes: number
  totalBytes: number
}

/** The script update that is running. */
export interface UpdateMetadata {
  /** True only on the first start of a newly installed update. */
  isFirstRun: boolean
  description: string
  /** Store version that the update was made for. */
  appVersion: string
}

export interface Updates {
  /** Checks, asks, downloads and installs; resolves when that is over. */
  synchronise(
    options: UpdateOptions,
    onStatus?: (status: UpdateStatus) => void,
    onProgress?: (progress: UpdateProgress) => void,
  ): Promise<void>
  /** Nothing while the script that came with the app runs. */
  getUpdateMetadata(): Promise<UpdateMetadata | null>
  /** Wraps the root component: checks for an update once, when the app starts. `begin` may make that wait a little. */
  withUpdates(
    options: UpdateOptions,
    begin?: (check: () => Promise<void>) => void,
  ): <P extends object>(Root: ComponentType<P>) => ComponentType<P>
}
