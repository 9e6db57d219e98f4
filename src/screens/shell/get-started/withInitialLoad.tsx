/*
 * Runs `initialLoad` at mount and goes on to the tab bar once the load has succeeded and the app
 * is unlocked. A failure becomes a text for the loader, together with a way to retry and, if no
 * keychain opens and no service is to blame, a way to import one. The import leaves for another
 * screen, and the return from it runs the load again.
 */
import { useCallback, useEffect, useRef, useState, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { routeNames } from '@/constants/routeNames'
import { ExHandler } from '@/errors/ExHandler'
import { KeepAwake } from '@/platform/KeepAwake'
import { noKeychainOpensSelector } from '@/screens/wallet/state/master-key/actionLoadDefaultWallet'
import { authTokenService } from '@/services/authTokenService'
import { passphraseService } from '@/services/wallet/passphraseService'
import { walletManager } from '@/services/wallet/walletManager'
import { SaltLostError } from '@/services/wallet/walletSalt'
import { supportEmail } from '@/settings'
import { afterStart, holdForStart } from '@/utils/async/afterStart'
import { useFocus, useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionFetch as actionFetchAppVersion } from '../state/app-version/appVersion'
import { actionCheckUnreadNews } from '../state/news/newsActions'
import { isLockedSelector } from '../state/pin/pinSlice'
import type { GetStartedLoaderProps } from './GetStartedLoader'
import { CodeNotLoadedError, initialLoad } from './initialLoad'

const FAILED =
  "Something's not quite right. Please make sure you're connected to the internet.\n\n" +
  `If your connection is strong but the app still won't load, please contact us at\u00a0${supportEmail}.\n`

const LOCKED = 'Your keychains can’t be opened. You can bring them back with their recovery phrases.'

/**
 * The log is written first, so it covers the cases that show another text too. A lost salt brings
 * its own message, a failure classed as 'other' takes the handler's, and the remaining classes get
 * `LOCKED`.
 */
const messageOf = (error: unknown): string => {
  const { message } = new ExHandler(error, FAILED).writeLog()
  if (error instanceof SaltLostError) return error.message
  return walletManager.openFailureOf(error) === 'other' ? message : LOCKED
}

/** Opens the wallet and goes on to the tab bar. */
export const withInitialLoad = (Loader: ComponentType<GetStartedLoaderProps>) => {
  const InitialLoad = () => {
    const dispatch = useAppDispatch()
    const { navigate } = useNavigation()
    const isLocked = useAppSelector(isLockedSelector)
    const noKeychainOpens = useAppSelector(noKeychainOpensSelector)
    const [isOpen, setOpen] = useState(false)
    const [loading, setLoading] = useState(true)
    const [errorMsg, setErrorMsg] = useState('')
    const [isServiceAtFault, setServiceAtFault] = useState(false)

    // Until the frame that shows what follows the spinner: the tab bar, the lock or a failure.
    const isOpening = loading && !isLocked
    // The cleanup runs when the spinner goes or the screen unmounts. It gives the hold back only
    // after the next frame callback and a timeout, so that the view replacing the spinner can be
    // drawn first.
    useEffect(() => {
      if (!isOpening) return
      const release = holdForStart()
      return () => void requestAnimationFrame(() => setTimeout(release))
    }, [isOpening])

    // Success leaves `loading` true on purpose: the spinner stays until the tab bar takes over,
    // where false would show the loader's failure state with an empty text.
    const load = useCallback(async () => {
      setLoading(true)
      try {
        await dispatch(initialLoad())
        setOpen(true)
      } catch (error) {
        setErrorMsg(messageOf(error))
        // Written anew at each failure, so a retry that fails for another reason can bring the
        // import back or take it away.
        setServiceAtFault(authTokenService.isTokenFailure(error) || error instanceof CodeNotLoadedError)
        setLoading(false)
      }
    }, [dispatch])
    useEffect(() => void load(), [load])

    // Only from here: while the lock or another screen lies above, the wallet must not come up.
    useFocus(mayEnter => {
      if (mayEnter) navigate(routeNames.MainTabBar)
    }, isOpen && !isLocked)

    // A ref, because the mark must last through the trip to the import screen but needs no redraw.
    // It is set just before leaving.
    const isImporting = useRef(false)
    const importKeychain = async () => {
      try {
        // A phone that lost the key of its wallets needs a new one first, and the user's consent to that.
        passphraseService.askAgain()
        await passphraseService.getPassphrase()
      } catch (error) {
        // A lost salt ends the import without a toast. After either kind of error the user stays
        // here and the mark stays unset, so no reload follows.
        if (!(error instanceof SaltLostError)) new ExHandler(error).showErrorToast()
        return
      }
      isImporting.current = true
      navigate(routeNames.InitImportMasterKey, { redirect: routeNames.GetStarted })
    }
    useFocus(() => {
      afterStart(
        () => dispatch(actionFetchAppVersion()),
        () => dispatch(actionCheckUnreadNews()),
      )
      // Reads the mark before the next line clears it, so one import leads to one reload.
      if (isImporting.current) void load()
      isImporting.current = false
    })

    return (
      <HocWrapper>
        <KeepAwake />
        <Loader
          loading={loading}
          errorMsg={errorMsg}
          onRetry={() => void load()}
          onImport={noKeychainOpens && !isServiceAtFault ? () => void importKeychain() : undefined}
        />
      </HocWrapper>
    )
  }
  return InitialLoad
}
