import { ExHandler } from '@/errors/ExHandler'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import type { RootState } from '@/utils/store/state'

/** One load of a list that belongs to an account. Its slice keeps the latest, and so knows whose list it holds. */
interface Load {
  owner?: string
}

interface Steps<Answer> {
  select: (state: RootState) => { isFetching: boolean; load?: Load }
  begin: (load: Load) => void
  /** `isWanted` spares the later requests of a load whose answer will be dropped. */
  ask: (isWanted: () => boolean) => Promise<Answer | undefined>
  keep: (answer: Answer) => void
  /** Ends the busy mark when there is nothing to keep. */
  giveUp: () => void
}

/**
 * Loads a list for the account in use, unless that very load is under way. What comes for an account that the user has
 * left, answer or failure, is dropped, and a load that was overtaken leaves the busy mark to the newer one.
 */
export const loadForAccount = async <Answer>(getState: () => RootState, steps: Steps<Answer>): Promise<void> => {
  const address = () => defaultAccountSelector(getState()).PaymentAddress
  const load = { owner: address() }
  const before = steps.select(getState())
  if (before.isFetching && before.load?.owner === load.owner) return

  const isLatest = () => steps.select(getState()).load === load
  const isWanted = () => isLatest() && address() === load.owner
  steps.begin(load)
  try {
    const answer = await steps.ask(isWanted)
    if (answer !== undefined && isWanted()) return steps.keep(answer)
  } catch (error) {
    if (isWanted()) new ExHandler(error).showErrorToast()
  }
  if (isLatest()) steps.giveUp()
}
