import { keepOutOfLogs, phoneId } from '@/screens/node/models/logFilter'
import { delay } from '@/utils/async/wait'
import { apiProbeInternet } from '../../api/connection'
import type { NodeAccountRecord } from '../../models/nodeAccountRecord'
import { retry } from '../../models/retry'
import { createActivation, NOT_SIGNED_IN, NOT_VERIFIED } from './activation'
import { connectToWifi, NOT_CONNECTED, type Network } from './connectToWifi'
import { setupAndConnectWifiForNode } from './handOver'
import { createSetupRun } from './setupRun'

const NO_INTERNET = 'Wi-Fi connected but internet unavailable'

export const SHORT_PASSWORD =
  'Network must have no password, or a password of at least 8 characters. \nPlease enter details again.'

export const isPossiblePassword = (password: string): boolean => !password || password.length >= 8

export interface WifiSetupOptions {
  qrCode: string
  hotspotSSID: string
  account: NodeAccountRecord
  onNext(): void
}

/** The whole setup of one device, from the home Wi-Fi details to its stake. */
export const createWifiSetup = ({ qrCode, hotspotSSID, onNext, ...given }: WifiSetupOptions) => {
  const run = createSetupRun()
  const account = { ...given.account, name: qrCode }
  const date = Date.now()
  /** What passed the check: the device gets this, whatever network the phone is on by then. */
  let checked: Network | undefined
  keepOutOfLogs(account.ValidatorKey)

  const getVerifyCode = async () => `${await phoneId()}.${date}`

  const activation = createActivation(run, {
    onNext,
    getVerifyCode,
    getAccount: async () => account,
    polling: { tries: 18, pauseSeconds: 10 },
    wording: {
      verifying: 'Verifying device code',
      authenticating: 'Authenticating firebase ',
      keychain: 'Create keychain for Node ',
      verified: () => run.set({ backToQRCode: false }),
      refused: () => {
        run.set({ backToQRCode: true })
        run.logFailure('Unable to verify Node')
      },
      signInTried: ({ reason }) => {
        if (reason === undefined) return
        run.set({ loading: false })
        run.logFailure(NOT_SIGNED_IN, reason)
      },
      stakeFailed: (line, reason) => run.logFailure(`${line}${reason}`, reason),
      stored: () => run.log('Success! You finished setting up your Node'),
    },
  })

  const checkWifiInfo = async (form: Network): Promise<void> => {
    run.set({ loading: true })
    run.queue('checkWifiInfo')
    if (checked?.ssid === form.ssid && checked.password === form.password) return
    await connectToWifi(run, form)
    run.log('Checking Wi-Fi details')
    await retry(apiProbeInternet, 5, 1).catch(() => {
      run.logFailure(NO_INTERNET, form.ssid)
      throw new Error(NO_INTERNET)
    })
    checked = form
  }

  const setupNode = async (home: Network): Promise<void> => {
    let wayHome: Promise<void> | undefined
    run.set({ backToQRCode: false })
    run.queue('setupNode')
    try {
      const task = { account, hotspotSSID, home, verifyCode: await getVerifyCode(), isStaked: activation.isStaked }
      wayHome = (await setupAndConnectWifiForNode(run, task)).wayHome
      await delay(2)
      await activation.verifyCodeFirebase()
    } catch (failure) {
      run.set({ loading: false })
      run.queue('setupNode')
      run.logFailure('Could not setup Node Wi-Fi', run.reason(failure))
      if (run.getState().steps.some(({ name }) => name.includes(NOT_VERIFIED))) run.set({ backToQRCode: true })
    }
    // A retry that began before the phone is home would have it pulled off the hotspot again.
    await wayHome
  }

  const handleNext = async (form: Network): Promise<void> => {
    run.queue('handleNext')
    keepOutOfLogs(form.password)
    try {
      await checkWifiInfo(form)
    } catch (failure) {
      return run.logFailure(NOT_CONNECTED, run.reason(failure))
    }
    // Who has left may be setting up another device by now: the stored verify code is that one's.
    if (run.isMounted()) await setupNode(form)
  }

  /** The footer button, with what the form holds. */
  const press = (form: Network) =>
    run.resume(name => {
      if (name === 'handleSetupAccount') return activation.retrySetupAccount()
      if (name === 'verifyCodeFirebase' || name === 'tryVerifyCode') return activation.verifyCodeFirebase()
      // No part of the hand-over runs alone: without the verification after it the node would never be staked.
      return name === 'handleNext' || name === 'checkWifiInfo' || !checked ? handleNext(form) : setupNode(checked)
    })

  return { run, press }
}
