import { isMaybeSent } from 'chain-sdk'
import { MAX_FEE_PER_TX } from '@/constants/fees'
import { QIV_ID } from '@/constants/tokenIds'
import { logger } from '@/services/logger'
import type { Device } from '@/services/node/Device'
import { payOnce } from '@/services/payOnce'
import { accountServices } from '@/services/wallet/accountServices'
import type { Thunk } from '@/utils/store/state'
import { signingAccount } from '../models/signingAccount'
import { changeNode, findNode } from './nodeListStore'
import { listDeviceSelector } from './nodeSelectors'
import { updateListNodeDevice } from './nodeSlice'

const payerOf = (node: Device) => {
  const account = signingAccount(node)
  return { account, wallet: account?.Wallet }
}

/** QIV of the node's account, in base units. */
export const getNodeBalance = (node: Device): Promise<number> =>
  accountServices.getBalance({ ...payerOf(node), tokenID: QIV_ID })

const ownTransaction =
  (field: 'SelfStakeTx' | 'SelfUnstakeTx', operation: 'createAndSendStakingTx' | 'createAndSendStopAutoStakingTx') =>
  (node: Device): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const note = (record: Device, txId: string) => {
      record[field] = txId
      // One that the chain never told the end of would else pass for an unstake of this stake.
      if (field === 'SelfStakeTx') record.SelfUnstakeTx = null
    }
    /** Never rejects: the transaction is out, whatever becomes of its id. */
    const remember = (txId: string) => {
      // The shown record too, or a refresh that is still running would save it without the id.
      const listDevice = listDeviceSelector(getState())
      const shown = findNode(listDevice, node)
      if (shown) note(shown, txId)
      dispatch(updateListNodeDevice({ listDevice }))
      return changeNode(node, stored => note(stored, txId)).catch(error => logger.log(`${field} not saved`, error))
    }
    try {
      await payOnce([operation, node.PaymentAddress, QIV_ID], async () => {
        const { txId } = await accountServices[operation]({ ...payerOf(node), fee: MAX_FEE_PER_TX })
        // While the payment still counts as in doubt, so that a kill finds the one or the other.
        await remember(txId)
      })
    } catch (error) {
      if (isMaybeSent(error) && error.txId) await remember(error.txId)
      throw error
    }
  }

/** Stakes a node from its own account. The list shows it as staked until the chain has decided. */
export const actionStakeNode = ownTransaction('SelfStakeTx', 'createAndSendStakingTx')

/** Asks the chain for the account's own stake back. */
export const actionUnstakeNode = ownTransaction('SelfUnstakeTx', 'createAndSendStopAutoStakingTx')
