/** The latest published release, as the service tells it, and whether the running build is older. */
export interface AppVersion {
  Version?: string
  /** The app's page in the store. */
  Link?: string
  outdatedVersion?: boolean
}
