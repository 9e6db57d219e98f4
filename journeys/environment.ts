import { TestEnvironment } from 'jest-environment-node'

interface Event {
  name: string
  error?: unknown
  test?: { errors: unknown[]; concurrent?: boolean }
}

interface State {
  rootDescribeBlock: { hooks: { type: string }[] }
}

/**
 * A journey's tests go on where the one before ended. So one that fails ends the journey: the others would wait for
 * what can't come any more. Where a `beforeEach` gives each test a fresh start, all of them run.
 */
export default class JourneyEnvironment extends TestEnvironment {
  private hasFailed = false

  handleTestEvent({ name, error, test }: Event, { rootDescribeBlock: { hooks } }: State) {
    // Jest alone hears of promises that fail while nobody waits for them. `phone/journey.ts` listens.
    if (name === 'error') (this.global as { onStrayError?: (error: unknown) => void }).onStrayError?.(error)

    if (name === 'test_done' && test?.errors.length) this.hasFailed = true
    if (name !== 'test_start' || !this.hasFailed || test?.concurrent) return
    // One is Jest's own.
    const hasFreshStart = hooks.filter(({ type }) => type === 'beforeEach').length > 1
    // A second try comes after all the others. If it passed, nothing would tell that they were skipped.
    const isTriedAgain = Symbol.for('RETRY_TIMES') in this.global
    // The errors that a test has before it starts are those of `beforeAll`, which the first one reports.
    if (!hasFreshStart && !isTriedAgain) Object.assign(test!, { mode: 'skip', errors: [] })
  }
}
