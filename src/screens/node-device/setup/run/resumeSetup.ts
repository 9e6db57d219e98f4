/*
 * Runs the activation steps for a device whose verify code was kept, without joining any Wi-Fi.
 * The first press starts with verification; activation then calls back here for the stored account
 * and for the log lines. The steps queue their names in the run, so a press after a failed stake
 * can repeat that step alone.
 */
import { keepOutOfLogs } from '@/screens/node/models/logFilter'
import { readNodeAccount } from '../../models/nodeAccountRecord'
import { createActivation, NOT_SIGNED_IN, NOT_VERIFIED } from './activation'
import { createSetupRun } from './setupRun'

/** Finishes a setup that stopped after the device got its Wi-Fi, with the account that was stored for it. */
export const createResumeSetup = (verifyProductCode: string, onNext: () => void) => {
  const run = createSetupRun()
  const fail = (line: string, detail?: string) => {
    run.set({ loading: false })
    run.logFailure(line, detail)
  }

  const activation = createActivation(run, {
    onNext,
    getVerifyCode: async () => verifyProductCode,
    getAccount: async line => {
      try {
        const account = await readNodeAccount()
        keepOutOfLogs(account.ValidatorKey)
        return account
      } catch (failure) {
        // Activation reads the account outside its own error handling, so without this line a
        // failed read would leave nothing in the log on the screen.
        fail(line, line === NOT_SIGNED_IN ? '' : run.reason(failure))
        throw failure
      }
    },
    polling: { tries: 12, pauseSeconds: 5 },
    wording: {
      verifying: 'Verifying last device code ',
      authenticating: 'Authenticating firebase',
      keychain: 'Create keychain for Node',
      refused: () => fail(NOT_VERIFIED),
      signInTried: ({ uid, reason }) => {
        if (uid) return run.log('Success! Authenticated firebase', uid)
        if (reason !== undefined) run.logFailure('Authenticate firebase error ', reason)
        fail(NOT_SIGNED_IN)
      },
      // Comes after the last try, on top of the line that signInTried wrote for each: three
      // rejected sign-ins show NOT_SIGNED_IN four times.
      signInFailed: () => fail(NOT_SIGNED_IN, ''),
      stakeFailed: (line, reason, { name }) => {
        run.logFailure(line, '')
        run.trackLog(`${name}-changeDeviceName`, `Result: connected Node ==> ERROR- message ${reason}`)
      },
    },
  })

  const press = () =>
    run.resume(name => {
      if (name === 'handleSetupAccount') return activation.retrySetupAccount()
      if (name === 'handleNext') run.queue('handleNext')
      return activation.verifyCodeFirebase()
    })

  return { run, press }
}
