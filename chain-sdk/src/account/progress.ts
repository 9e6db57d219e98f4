/** How far the transaction is that an account builds. A plain record: it survives a copy of the account. */
export interface TxProgress {
  percent: number
  message: string
  /** The reset of all accounts that this progress came after. */
  era: number
}

let era = 0

export const noProgress = (): TxProgress => ({ percent: 0, message: '', era })

/** Sets the progress of every account back to 0, whichever wallet holds it. */
export const resetAllProgress = () => {
  era += 1
}

export const currentProgress = (progress: TxProgress): Pick<TxProgress, 'percent' | 'message'> =>
  progress.era === era ? progress : { percent: 0, message: '' }
