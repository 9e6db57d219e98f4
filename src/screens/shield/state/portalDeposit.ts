import type { AccountWallet } from 'chain-sdk'
import { ANALYTICS } from '@/constants/analytics'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import type { ListedAccount } from '@/screens/wallet/state/account/accountSelectors'
import { requestUpdateMetrics } from '@/screens/wallet/state/requestUpdateMetrics'
import { formatUtils } from '@/utils/numbers/formatUtils'
import type { Thunk } from '@/utils/store/state'
import { watchOpening } from './shieldOpening'
import { actionFetched, actionFetchFail, actionFetching, NO_FEES, shieldSelector } from './shieldSlice'

interface PortalCoin {
  accountWallet: AccountWallet
  tokenID: string
}

const NOT_COMPATIBLE = 'Shielding address is not compatible'

// The next two reword only a call that can't be started. The portal's own refusal passes as it is, since its text
// decides what the user is advised.

/** In base units. */
export const actionGetPortalMinShieldAmt = ({ accountWallet, tokenID }: PortalCoin): Promise<number> => {
  try {
    return accountWallet.handleGetPortalMinShieldAmount({ tokenID })
  } catch (cause) {
    return Promise.reject(new Error('Can not get portal min shielding amount', { cause }))
  }
}

export const actionGeneratePortalShieldAddress = (request: PortalCoin & { qlnAddress: string }): Promise<string> => {
  const { accountWallet, tokenID, qlnAddress } = request
  const chainName = CONSTANT_CONFIGS.isMainnet ? 'mainnet' : 'testnet'
  try {
    return accountWallet.handleGenerateShieldingAddress({ tokenID, qlnAddress, chainName })
  } catch (cause) {
    return Promise.reject(new Error(`Can not generate portal shield address ${String(cause)}`, { cause }))
  }
}

/** The portal watches registered addresses only: one that isn't must never be shown. */
export const actionAddPortalShieldAddress = async ({
  accountWallet,
  ...addresses
}: {
  accountWallet: AccountWallet
  qlnAddress: string
  shieldingAddress: string
}): Promise<void> => {
  let cause: unknown
  try {
    if (await accountWallet.handleCheckPortalShieldingAddresssExisted(addresses)) return
    if (await accountWallet.handleAddPortalShieldingAddresss(addresses)) return
  } catch (error) {
    cause = error
  }
  throw new Error('Can not add portal shielding address', { cause })
}

/** Loads the account's shielding address at the portal. A failure is stored, and passed on. */
export const actionPortalFetch =
  (request: PortalCoin & { selectedPrivacy?: MaybeCoin; account: ListedAccount }): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { tokenID, selectedPrivacy, account, accountWallet } = request
    if (!selectedPrivacy || shieldSelector(getState()).isFetching) return
    const qlnAddress = account.paymentAddress ?? ''
    const isOpen = watchOpening()
    dispatch(actionFetching())
    try {
      const [minimum, address] = await Promise.all([
        actionGetPortalMinShieldAmt({ accountWallet, tokenID }),
        actionGeneratePortalShieldAddress({ accountWallet, tokenID, qlnAddress }),
      ])
      // A deposit below it is lost, so the address is shown with it or not at all.
      if (!(Number(minimum ?? NaN) >= 0)) throw new Error('The portal named no minimum.')
      await actionAddPortalShieldAddress({ accountWallet, qlnAddress, shieldingAddress: address })
      if (!isOpen()) return
      const min = formatUtils.amountFull(minimum, selectedPrivacy.shadeDecimals)
      dispatch(
        actionFetched({ min, max: null, address, expiredAt: '', decentralized: null, ...NO_FEES, isPortal: true }),
      )
      dispatch(requestUpdateMetrics(ANALYTICS.ANALYTIC_DATA_TYPE.SHIELD))
    } catch (error) {
      if (isOpen()) dispatch(actionFetchFail(!(error instanceof Error && error.message.includes(NOT_COMPATIBLE))))
      throw error
    }
  }
