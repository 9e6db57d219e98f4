/** Key work lets the screen draw, and what the user does during a pause holds. */
import { MemoryStorage } from '../testing/memoryStorage'
import { repeatableRandom } from '../testing/random'
import { Wallet } from './Wallet'

/**
 * The phrase is fixed, and `beforeEach` sets a repeatable random source too, so the account IDs
 * compared below come out the same on each run.
 */
const PHRASE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'

/** Runs at each pause of the library. */
let mockOnPause: () => unknown
// Jest lifts this call above the imports and lets its factory use outer variables only if their
// names begin with `mock`. `mockOnPause` is looked up at each pause, so a test can swap it at any
// time.
jest.mock('@noble/hashes/utils.js', () => ({
  ...jest.requireActual<object>('@noble/hashes/utils.js'),
  nextTick: async () => void (await mockOnPause()),
}))

let wallet: Wallet
let now = 0
const ids = () => wallet.MasterAccount.child.map(({ ID }) => ID)

/** Every look at the clock finds it so many milliseconds later. */
const workTakes = (step: number) => jest.spyOn(Date, 'now').mockImplementation(() => (now += step))

/**
 * The hook is cleared before `work` runs: pauses inside `work` would otherwise start it again
 * without end.
 */
const atNextPause = (work: () => unknown) => {
  mockOnPause = () => {
    mockOnPause = () => {}
    return work()
  }
}

/**
 * Pushes into the array in place, so a call that was handed `deletedAccountIds` earlier sees the
 * new ID. The account must exist: an index of -1 would cut off the last one.
 */
const remove = (id: number) => {
  wallet.deletedAccountIds!.push(id)
  wallet.MasterAccount.child.splice(ids().indexOf(id), 1)
}

beforeEach(async () => {
  mockOnPause = () => {}
  Wallet.RandomBytesFunc = repeatableRandom()
  wallet = await new Wallet().import(PHRASE, 'key', 'name', new MemoryStorage())
  wallet.deletedAccountIds = []
  // A step of 20 ms exceeds the slice of 12, so each `pauseIfDue` really pauses.
  workTakes(20)
})
afterEach(() => jest.restoreAllMocks())

test('accounts come back a few at a time, and whole, though each alone is quick', async () => {
  workTakes(1)
  const countsAtPauses = [1]
  mockOnPause = () => countsAtPauses.push(ids().length)
  for (let id = 1; id <= 20; id += 1) await wallet.importAccountWithId(id, `Account ${id}`)
  // Accounts added between neighbouring pauses; 21 is the first account plus twenty. Pauses at 7
  // and 14 accounts would give 7-1, 14-7 and 21-14, so 6, 7 and 7. Without a pause the one result
  // is 20, and the test fails.
  const inOnePiece = [...countsAtPauses.slice(1), 21].map((count, place) => count - countsAtPauses[place]!)
  expect(Math.max(...inOnePiece)).toBeLessThan(10)
  expect(wallet.MasterAccount.child.slice(1).every(({ hasTexts }) => hasTexts)).toBe(true)
})

test.each(['save', 'listAccount'] as const)('%s pauses before it turns to the second curve', async operation => {
  const wasDone: boolean[] = []
  atNextPause(() => wasDone.push(wallet.MasterAccount.child[0]!.hasTexts))
  await wallet[operation]()
  // An empty list would mean that no pause came, `[true]` that it came after the key texts were
  // done.
  expect(wasDone).toEqual([false])
})

describe('an account that is removed during a pause', () => {
  const addAndRemove = async () => {
    await wallet.importAccountWithId(1, 'From another call')
    remove(1)
  }

  test('is not brought back', async () => {
    // During the pause another call brings ID 1 in and removes it. The list of accounts then looks
    // as before, and only `deletedAccountIds` tells the waiting call to give up.
    atNextPause(addAndRemove)
    expect(await wallet.importAccountWithId(1, 'Backed up')).toBeUndefined()
    expect(ids()).toEqual([0])
  })

  test('is not made anew', async () => {
    atNextPause(addAndRemove)
    await wallet.createNewAccount('New', undefined, wallet.deletedAccountIds)
    // ID 1 was used up during the pause, so the new account gets 2.
    expect(ids()).toEqual([0, 2])
  })

  test('is not listed', async () => {
    await wallet.createNewAccount('Second')
    atNextPause(() => remove(1))
    expect((await wallet.listAccount()).map(({ ID }) => ID)).toEqual([0])
  })
})
