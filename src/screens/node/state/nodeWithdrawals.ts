import pickBy from 'lodash/pickBy'
import { isMaybeSent } from 'chain-sdk'
import { MAX_FEE_PER_TX } from '@/constants/fees'
import { MESSAGES } from '@/constants/messages'
import { showDoubt } from '@/errors/doubtToast'
import { ExHandler } from '@/errors/ExHandler'
import { listAllMasterKeyAccounts } from '@/screens/wallet/state/master-key/masterKeySelectors'
import { chainRpcService } from '@/services/chainRpcService'
import type { Device } from '@/services/node/Device'
import { findAccountFromListAccounts } from '@/services/node/storedDevice'
import { claimOnce } from '@/services/payOnce'
import { flushPersisted, isUnread } from '@/services/persistSlice'
import { showInfo } from '@/services/toast'
import { accountServices } from '@/services/wallet/accountServices'
import type { Thunk } from '@/utils/store/state'
import { NodeApi } from '../api/NodeApi'
import { NodeService } from '../api/NodeService'
import { earnsOnChain, getValidNodes, isBeingWithdrawn } from '../models/withdrawable'
import { getDeviceByProductId, listDeviceSelector } from './nodeSelectors'
import {
  actionMarkLeavingWithdrawal,
  actionNoteWithdrawalTime,
  actionUpdateWithdrawing,
  NODE_ENTRY,
  updateListNodeDevice,
  updateWithdrawTxs,
  type WithdrawTxs,
} from './nodeSlice'

/** The chain has long decided by then. Without an end, a withdrawal that no node can tell of would bar all later ones. */
const AWAITED_FOR = 60 * 60_000

const announce = (message: string) => showInfo(message, { duration: 10_000 })

const showFailure = (error: unknown) =>
  isMaybeSent(error) ? showDoubt(error) : new ExHandler(error).showErrorToast(true)

/** Forgets the withdrawals that have reached a block, failed or been awaited too long. Never rejects. */
export const actionCheckWithdrawTxs = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const ended = new Set<string>()
  const check = async (txId: string) => {
    const found = await chainRpcService.getTransactionByHash(txId).catch(() => undefined)
    if (found?.err || found?.isInBlock) ended.add(txId)
  }
  await Promise.all(Object.values(getState().node.withdrawTxs).map(check))
  // Read anew: a withdrawal may have been sent meanwhile.
  const { withdrawTxs, lastWithdrawalAt } = getState().node
  const isOverdue = lastWithdrawalAt !== null && Math.abs(Date.now() - lastWithdrawalAt) > AWAITED_FOR
  const pending = isOverdue ? {} : pickBy(withdrawTxs, txId => !ended.has(txId))
  if (!Object.keys(pending).length) dispatch(actionUpdateWithdrawing(false))
  dispatch(updateWithdrawTxs(pending))
}

const withdrawOnChain =
  (node: Device): Thunk<Promise<WithdrawTxs>> =>
  async (dispatch, getState) => {
    const address = node.Account?.PaymentAddress ?? ''
    const account = findAccountFromListAccounts({ accounts: listAllMasterKeyAccounts(getState()), address })
    if (!account) throw new Error('The keychain of this Node is not in your wallet.')
    if (isUnread(NODE_ENTRY))
      throw new Error('Nothing was sent: your earlier withdrawals could not be read. Please restart the app.')
    const sent: Record<string, string> = {}
    const note = (txId: string) => {
      sent[address] = txId
      dispatch(actionNoteWithdrawalTime(Date.now()))
      dispatch(updateWithdrawTxs({ ...getState().node.withdrawTxs, ...sent }))
    }
    for (const { id: tokenID } of node.AllRewards.filter(({ balance }) => balance > 0)) {
      const request = { tokenID, account, wallet: account.Wallet, fee: MAX_FEE_PER_TX }
      try {
        // No amount: it grows with every block, and the same withdrawal would pass for another.
        const payment = ['node-reward', address, tokenID]
        await claimOnce(payment, async () => {
          note((await accountServices.createAndSendWithdrawRewardTx(request)).txId)
          // While the payment still counts as in doubt, so that a kill finds the one or the other.
          await flushPersisted(dispatch)
        })
      } catch (error) {
        if (isMaybeSent(error) && error.txId) note(error.txId)
        throw error
      }
    }
    return sent
  }

const withdrawThroughService =
  (node: Device): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { ProductId: ProductID, qrCodeDeviceId: QRCode, PaymentAddressFromServer: PaymentAddress } = node
    await NodeApi.requestWithdraw({ ProductID, QRCode, PaymentAddress })
    node.IsFundedStakeWithdrawable = await NodeService.isWithdrawable(node)
    const shown = getDeviceByProductId(getState())(ProductID)
    if (shown) shown.IsFundedStakeWithdrawable = node.IsFundedStakeWithdrawable
    dispatch(updateListNodeDevice({ listDevice: listDeviceSelector(getState()) }))
  }

/** Gives the sentence that tells of the withdrawal; nothing when there was none to make. */
const withdraw =
  (node: Device): Thunk<Promise<string | undefined>> =>
  async (dispatch, getState) => {
    if (isBeingWithdrawn(node, getState().node)) return undefined
    const address = node.PaymentAddress ?? ''
    dispatch(actionMarkLeavingWithdrawal({ address, isLeaving: true }))
    try {
      if (earnsOnChain(node)) {
        const sent = await dispatch(withdrawOnChain(node))
        return Object.keys(sent).length ? MESSAGES.VNODE_WITHDRAWAL : undefined
      }
      await dispatch(withdrawThroughService(node))
      return MESSAGES.SHADENODE_WITHDRAWAL
    } finally {
      dispatch(actionMarkLeavingWithdrawal({ address, isLeaving: false }))
    }
  }

/** Withdraws one node's rewards. A failure is shown, and then passed on. */
export const actionWithdrawNode =
  (node: Device): Thunk<Promise<void>> =>
  async dispatch => {
    try {
      const message = await dispatch(withdraw(node))
      if (message) announce(message)
    } catch (error) {
      showFailure(error)
      throw error
    }
  }

/** Withdraws from one node after another. `withdrawing` stays set until a check finds nothing pending. */
export const actionWithdrawAllNodes = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  dispatch(actionUpdateWithdrawing(true))
  const failures: unknown[] = []
  const askedAccounts = new Set<string | undefined>()
  let anyWentOut = false
  for (const node of getValidNodes(listDeviceSelector(getState()))) {
    // Nodes on one account share their rewards: a second transaction would only cost its fee.
    if (earnsOnChain(node)) {
      if (askedAccounts.has(node.PaymentAddress)) continue
      askedAccounts.add(node.PaymentAddress)
    }
    try {
      if (await dispatch(withdraw(node))) anyWentOut = true
    } catch (error) {
      failures.push(error)
    }
  }
  const doubt = failures.find(isMaybeSent)
  if (doubt) showFailure(doubt)
  else if (anyWentOut) announce(MESSAGES.ALL_NODE_WITHDRAWAL)
  else if (failures.length) showFailure(failures.pop())
  dispatch(actionUpdateWithdrawing(anyWentOut || !!doubt))
}
