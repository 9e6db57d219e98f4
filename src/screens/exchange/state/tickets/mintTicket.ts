/*
 * Gets the exchange client, mints through `payOnce` and then reloads the ticket data, strictly in
 * that order: a step that rejects ends the thunk before the next. The payment key holds the
 * account's address, so different accounts have different keys.
 */
import { PrivacyVersion } from 'chain-sdk'
import { actionSetNFTTokenData } from '@/screens/wallet/state/account/accessTickets'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { payOnce } from '@/services/payOnce'
import type { Thunk } from '@/utils/store/state'
import { actionGetShadeDexV3Inst, requireClient } from '../client'

/** Mints one access ticket for the account in use, then loads its tickets. */
export const actionMintTicket = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const { paymentAddress } = defaultAccountSelector(getState())
  const exchange = requireClient(await dispatch(actionGetShadeDexV3Inst()))
  await payOnce(['mint-ticket', paymentAddress], () =>
    exchange.createAndMintNftTx({ extra: { version: PrivacyVersion.ver2 } }),
  )
  await dispatch(actionSetNFTTokenData())
}
