import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { walletSelector } from '@/screens/wallet/state/walletSlice'
import { accountServices } from '@/services/wallet/accountServices'
import type { Thunk } from '@/utils/store/state'
import type { ShadeTokenModel } from '../models/ShadeTokenModel'
import { forgetList, getShadeTokenList, handBack, setListShadeToken } from './tokenActions'
import { shadeTokens } from './tokenSelectors'

/** Registers a coin of another chain with the service; the account that asked for it follows it from then on. */
export const followAddedToken =
  (register: () => Promise<ShadeTokenModel>): Thunk<Promise<ShadeTokenModel>> =>
  async (dispatch, getState) => {
    const account = defaultAccountSelector(getState())
    const wallet = walletSelector(getState())
    const token = await register()
    if (!token.tokenId) throw new Error('The service did not name the new coin.')
    await accountServices.addFollowingTokens([{ tokenID: token.tokenId }], account, wallet)
    forgetList('shadeTokens')
    // A new one may not come: the coin is added all the same.
    dispatch(setListShadeToken([...shadeTokens(getState()), token]))
    await dispatch(getShadeTokenList()).catch(() => undefined)
    dispatch(handBack(wallet))
    return token
  }
