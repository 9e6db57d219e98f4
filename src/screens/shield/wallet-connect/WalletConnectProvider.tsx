import {
  createContext,
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useState,
  useSyncExternalStore,
  type PropsWithChildren,
} from 'react'
import type { ConnectorOptions, ConnectorState } from '@/services/outside-chain/wallet-connect/connector'
import type { OutsideWallet } from './outsideWallet'
import WalletChooser from './WalletChooser'

interface WalletConnect {
  session: ConnectorState
  /** Fetches the code and the stored session when they are first needed. */
  load: () => Promise<OutsideWallet>
}

const NO_SESSION: ConnectorState = { connected: false, accounts: [] }
const noSession = () => NO_SESSION
const noChanges = () => () => {}

/** One for the whole run: a request that is open in the outside wallet outlives the screen that made it. */
let opening: Promise<OutsideWallet> | undefined

const open = (options: ConnectorOptions) =>
  (opening ??= import('./outsideWallet')
    .then(({ openOutsideWallet }) => openOutsideWallet(options))
    .catch(error => {
      opening = undefined
      throw error
    }))

export const WalletConnectContext = createContext<WalletConnect>({
  session: NO_SESSION,
  load: () => Promise.reject(new Error('There is no WalletConnect provider around this screen.')),
})

export const useWalletConnect = () => useContext(WalletConnectContext)

/** Gives the screens inside the WalletConnect session, and shows the wallet chooser while one is being made. */
export const WalletConnectProvider = ({ children, ...given }: PropsWithChildren<ConnectorOptions>) => {
  const [options] = useState(given)
  const [connector, setConnector] = useState<OutsideWallet['connector']>()
  const session = useSyncExternalStore(connector?.subscribe ?? noChanges, connector?.getState ?? noSession)

  const load = useCallback(async () => {
    const wallet = await open(options)
    setConnector(wallet.connector)
    return wallet
  }, [options])

  useEffect(() => connector?.cancelPairing, [connector])

  const value = useMemo(() => ({ session, load }), [session, load])
  return (
    <WalletConnectContext value={value}>
      {children}
      {connector && session.uri && (
        <WalletChooser uri={session.uri} onOpen={connector.openWallet} onClose={connector.cancelPairing} />
      )}
    </WalletConnectContext>
  )
}

export default WalletConnectProvider
