import { loadCurves, setPaymentListener } from 'chain-sdk'
import { ANALYTICS } from '@/constants/analytics'
import { updateBalances } from '@/screens/coins/state/loadBalance'
import { getInternalTokenList, getShadeTokenList } from '@/screens/coins/state/tokenActions'
import { actionLoadDefaultWallet } from '@/screens/wallet/state/master-key/actionLoadDefaultWallet'
import { loadAllMasterKeyAccounts } from '@/screens/wallet/state/master-key/loadAllMasterKeyAccounts'
import { actionLoadingAllMasterKeyAccount } from '@/screens/wallet/state/master-key/masterKeyActions'
import { requestUpdateMetrics } from '@/screens/wallet/state/requestUpdateMetrics'
import { authTokenService } from '@/services/authTokenService'
import { Server } from '@/services/wallet/Server'
import { afterStart } from '@/utils/async/afterStart'
import { inBackground } from '@/utils/async/inBackground'
import { excuteWithTimeout } from '@/utils/async/wait'
import type { Thunk } from '@/utils/store/state'
import { actionFetch as actionFetchProfile } from '../state/profile/profileActions'
import { getBanners } from '../state/system-settings/settingsActions'

/** A browser could not fetch a part of the app: no keychain is at fault. */
export class CodeNotLoadedError extends Error {}

/**
 * Loads what the wallet's first screen needs. Only the wallet is waited for; the rest arrives while it opens, or later.
 * Rejects when no keychain opens.
 */
export const initialLoad = (): Thunk<Promise<void>> => async dispatch => {
  inBackground(
    authTokenService.login(),
    dispatch(getShadeTokenList()),
    // The code that the wallet and the first screen behind this one wait for.
    loadCurves(),
    import('@/navigation/screens').then(({ preloadHome }) => preloadHome()),
  )
  let profile: Promise<void> | undefined
  afterStart(
    () => (profile = dispatch(actionFetchProfile())),
    () => dispatch(getInternalTokenList()),
    () => dispatch(getBanners()),
    () => import('@/screens/wallet/state/backup/backupFile').then(({ deleteOldBackupFiles }) => deleteOldBackupFiles()),
  )
  setPaymentListener(tokenIds => inBackground(dispatch(updateBalances(tokenIds))))

  await Server.get() // a store that can't be read ends the start here, where another try may help
  await excuteWithTimeout(loadCurves(), 30).catch(error => {
    console.debug('The curves could not be loaded', error)
    throw new CodeNotLoadedError()
  })
  await dispatch(actionLoadDefaultWallet())
  // Marked at once: a push message that started the app waits for this list to find its account.
  dispatch(actionLoadingAllMasterKeyAccount(true))
  afterStart(
    () => dispatch(loadAllMasterKeyAccounts()),
    // Not for a start that fails: its toast would lie over the way to try again.
    () =>
      import('@/screens/exchange/state/actionLoadExchange').then(({ actionLoadExchange }) =>
        dispatch(actionLoadExchange()),
      ),
    // A report goes out only with both the user and the account.
    async () => {
      await profile
      dispatch(requestUpdateMetrics(ANALYTICS.ANALYTIC_DATA_TYPE.OPEN_APP))
    },
  )
}
