import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'
import { NodeApi } from '@/screens/node/api/NodeApi'
import { NodeService } from '@/screens/node/api/NodeService'
import type { VendorProduct } from '@/screens/node/api/vendorApi'
import { keepOutOfLogs } from '@/screens/node/models/logFilter'
import { linkedDevice, lookUpDevice } from '@/screens/node/state/addNodes'
import { addNode } from '@/screens/node/state/nodeListStore'
import { LocalStore } from '@/services/LocalStore'
import { excuteWithTimeout } from '@/utils/async/wait'
import type { NodeAccountRecord } from '../../models/nodeAccountRecord'
import { messageOf } from '../../models/retry'
import type { SetupRun } from './setupRun'

// The end of a setup, once the device has the home Wi-Fi: verify it, sign its channel in, have it staked.

export const NOT_VERIFIED = 'Could not verify device code'
export const NOT_SIGNED_IN = 'Unable to authenticate firebase'
export const SENDING_STAKE = 'Sending stake request'
export const NOT_STAKED = 'Stake request not yet sent'
const NOT_LISTED = 'Your Node is staked, but not on your list yet. '

type StakeAnswer = Awaited<ReturnType<typeof NodeApi.requestStake>>

/** Where the wizard and the resume screen word their logs apart. */
export interface Wording {
  verifying: string
  authenticating: string
  keychain: string
  verified?(): void
  /** The vendor knows the device and refuses it. */
  refused(): void
  /** One try of the sign-in has ended: with the channel's user id, with nothing, or with a failure. */
  signInTried(outcome: { uid?: string; reason?: string }): void
  signInFailed?(): void
  /** `line` says how far it came. */
  stakeFailed(line: string, reason: string, account: NodeAccountRecord): void
  stored?(): void
}

interface Options {
  getVerifyCode(): Promise<string>
  /** `line` is what the log says when the account can't be had. */
  getAccount(line: string): Promise<NodeAccountRecord>
  polling: { tries: number; pauseSeconds: number }
  wording: Wording
  onNext(): void
}

const deviceRecord = (product: VendorProduct, qrCode: string, { data }: StakeAnswer) => ({
  ...product,
  product_name: qrCode,
  product_type: 'MINER',
  minerInfo: { isCallStaked: false, qrCodeDeviceId: qrCode, ...(data?.PaymentAddress ? data : undefined) },
})

export const createActivation = (run: SetupRun, { getVerifyCode, getAccount, polling, wording, onNext }: Options) => {
  let verified: VendorProduct | undefined
  let staked: StakeAnswer | undefined

  const tryVerifyCode = async (): Promise<VendorProduct> => {
    run.queue('tryVerifyCode')
    const code = await getVerifyCode()
    if (!code) throw new Error(NOT_VERIFIED)
    // The code begins with the phone's id, from which its password at the vendor is made.
    keepOutOfLogs(code.replace(/\.\d+$/, ''))
    run.log(wording.verifying, code)
    const lookUp = async () => {
      const product = await NodeService.verifyProductCode(code)
      if (product) return product
      run.logFailure(NOT_VERIFIED)
      throw new Error('Empty result')
    }
    const product = await run.tryAtMost(lookUp, polling.tries, polling.pauseSeconds)
    if (product.status === 0) {
      wording.refused()
      throw new Error(NOT_VERIFIED)
    }
    wording.verified?.()
    run.log('Success! Node verified', product)
    return product
  }

  const authFirebase = async (product: VendorProduct): Promise<void> => {
    const action = `${(await getAccount(NOT_SIGNED_IN)).name}-authFirebase`
    run.set({ loading: true })
    run.log(wording.authenticating, '')
    run.trackLog(action, 'Bat dau Auth Firebase', `productInfo = ${JSON.stringify(product)}`)
    const signIn = async () => {
      const outcome: { uid?: string; reason?: string } = await NodeService.authFirebase(product).then(
        uid => ({ uid: uid || undefined }),
        failure => ({ reason: run.reason(failure) }),
      )
      wording.signInTried(outcome)
      if (!outcome.uid) throw new CustomError(ErrorCode.node_auth_firebase_fail)
    }
    await run.tryAtMost(signIn, 3, 3).catch(failure => {
      wording.signInFailed?.()
      throw failure
    })
    run.trackLog(action, 'Auth Firebase=> SUCCESS')
  }

  /** Neither answer nor failure matters: the list shows the name that is stored here. */
  const updateDeviceNameRequest = (product_id: string, product_name: string): void => {
    NodeApi.updateProduct({ product_id, product_name }).catch(() => undefined)
  }

  /** Gives nothing where the service only says "already staked": its answer to an earlier request was lost. */
  const stake = async (product: VendorProduct, { name, PaymentAddress, ValidatorKey }: NodeAccountRecord) => {
    const request = { ProductID: product.product_id, ValidatorKey, qrCodeDeviceId: name, PaymentAddress }
    const answer = await excuteWithTimeout(NodeApi.requestStake(request), 60).catch(failure => {
      if (!messageOf(failure).includes('already staked')) throw failure
    })
    // Any page in the service's place reads as an empty answer, and a finished setup can't be resumed.
    if (answer && answer.status !== 1) throw new Error('\nThe service did not confirm it.')
    return answer || undefined
  }

  /** What linking the device by its code would store, where the stake's own record is lost. */
  const recordOf = async (product: VendorProduct, qrCode: string) =>
    staked ? deviceRecord(product, qrCode, staked) : linkedDevice(await lookUpDevice(qrCode)).data

  const handleSetupAccount = async (product: VendorProduct): Promise<void> => {
    run.queue('handleSetupAccount')
    run.set({ loading: true })
    const account = await getAccount(SENDING_STAKE)
    run.log(wording.keychain, account.PaymentAddress)
    updateDeviceNameRequest(product.product_id, account.name)
    run.log(SENDING_STAKE)
    let failed = NOT_STAKED
    try {
      staked ??= await stake(product, account)
      failed = NOT_LISTED
      run.log('Success! Stake request sent', staked)
      run.trackLog(`${account.name}-changeDeviceName`, 'Result: requestStake ==> SUCCESS')
      await addNode(await recordOf(product, account.name))
      await LocalStore.saveVerifyCode('')
    } catch (failure) {
      run.set({ loading: false })
      return wording.stakeFailed(failed, run.reason(failure), account)
    }
    wording.stored?.()
    run.set({ finished: true })
    onNext()
    run.trackLog(`${account.name}-changeDeviceName`, 'Result: connected Node ==> SUCCESS')
  }

  const verifyCodeFirebase = async (): Promise<void> => {
    run.set({ loading: true })
    run.queue('verifyCodeFirebase')
    verified = await tryVerifyCode()
    await authFirebase(verified)
    await handleSetupAccount(verified)
  }

  return {
    verifyCodeFirebase,
    /** The last step alone, with the product that was verified before. */
    retrySetupAccount: () => (verified ? handleSetupAccount(verified) : verifyCodeFirebase()),
    isStaked: () => !!staked || run.getState().finished,
  }
}
