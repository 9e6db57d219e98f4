import { TestEnvironment } from 'jest-environment-node'

/** Passes on what Jest alone hears of: promises that fail while nobody waits for them. `journey.ts` listens. */
export default class PhoneEnvironment extends TestEnvironment {
  handleTestEvent(event: { name: string; error?: unknown }) {
    if (event.name === 'error') (this.global as { onStrayError?: (error: unknown) => void }).onStrayError?.(event.error)
  }
}
