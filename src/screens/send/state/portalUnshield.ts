import { PortalV4UnshieldRequestMeta, PrivacyVersion, type TxResult } from 'chain-sdk'
import { getDefaultAccountWalletSelector } from '@/screens/coins/state/coinLists'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { walletSelector } from '@/screens/wallet/state/walletSlice'
import { payOnce } from '@/services/payOnce'
import { accountServices } from '@/services/wallet/accountServices'
import type { Thunk } from '@/utils/store/state'

/** In base units of the coin. */
export interface PortalTerms {
  avgUnshieldFee: number
  /** Never below the fee: nothing would arrive. */
  minimum: number
}

/** Gives nothing for a coin that the portal doesn't serve: burnt for the portal, it would be lost. */
export const actionFetchPortalTerms =
  (tokenID: string): Thunk<Promise<PortalTerms | undefined>> =>
  async (_dispatch, getState) => {
    const account = getDefaultAccountWalletSelector(getState())
    if (!('handleGetAverageUnshieldFee' in account)) throw new Error('The account is not loaded.')
    const [fee, minimum, isPortalToken] = await Promise.all([
      account.handleGetAverageUnshieldFee(),
      account.handleGetPortalMinUnShieldAmount({ tokenID }),
      account.handleCheckIsPortalToken({ tokenID }),
    ])
    const avgUnshieldFee = parseInt(String(fee), 10)
    if (!(avgUnshieldFee >= 0)) throw new Error('The portal named no fee.')
    if (!isPortalToken) return undefined
    if (!(Number(minimum ?? NaN) >= 0)) throw new Error('The portal named no minimum.')
    return { avgUnshieldFee, minimum: Math.max(Number(minimum), avgUnshieldFee) }
  }

interface PortalUnshield {
  tokenId: string
  /** In base units of the coin. */
  unshieldAmount: number
  remoteAddress: string
  /** In base units of QIV. */
  fee: number
}

/** Burns a portal coin of the default account. The portal sees that on the chain: there is nothing to report. */
export const actionUnshieldPortal =
  (unshield: PortalUnshield): Thunk<Promise<TxResult>> =>
  async (_dispatch, getState) => {
    const account = defaultAccountSelector(getState())
    const wallet = walletSelector(getState())
    const { tokenId, remoteAddress, unshieldAmount } = unshield
    const result = await payOnce(
      ['portal unshield', account.PaymentAddress, tokenId, remoteAddress, unshieldAmount],
      () =>
        accountServices.createPortalUnshieldRequest({
          ...unshield,
          wallet,
          account,
          qivPayments: [],
          info: '',
          burningType: PortalV4UnshieldRequestMeta,
          version: PrivacyVersion.ver2,
        }),
    )
    if (!result?.txId) throw new Error('Burned token, but doesnt have txID, please check it')
    return result
  }
