import { useEffect, useRef, useState, type RefObject } from 'react'
import type { WebViewInstance } from '@/components/core/WebView'
import { APPSDK, type SendOutcome, type TokenEntry } from '@/services/web-app-sdk/APPSDK'
import { pushWalletData, usePageDeviceId, type WalletData } from './walletData'

/** Time for a page's script to begin listening. */
const LOADED_AFTER = 2000

/**
 * What one view tells its own page. From two seconds after the first load on, every drawing repeats the wallet's data;
 * `listSupportedToken` follows once after each load.
 */
export const useWalletPush = (
  webView: RefObject<WebViewInstance | null>,
  given: Omit<WalletData, 'deviceId'>,
  listSupportedToken?: readonly TokenEntry[],
) => {
  const data = { ...given, deviceId: usePageDeviceId() }
  const sdk = useRef<APPSDK>(undefined)
  const [loads, setLoads] = useState(0)
  const answeredLoads = useRef(0)

  useEffect(() => {
    const own = new APPSDK({ postMessage: (text, site) => webView.current?.postMessage(text, site) })
    sdk.current = own
    return () => own.resetStore()
  }, [webView])

  useEffect(() => {
    if (!loads || !sdk.current) return
    pushWalletData(sdk.current, data)
    if (answeredLoads.current === loads) return
    answeredLoads.current = loads
    // With the coin of now: a page selects its own as it loads, and would else take the former one for selected.
    pushWalletData(sdk.current, { ...data, list: listSupportedToken })
  })

  return {
    onPageLoaded: () => void setTimeout(() => setLoads(count => count + 1), LOADED_AFTER),
    sendOutcome: (outcome: SendOutcome, site?: string) => sdk.current?.sendUpdateTxPendingResult(outcome, site),
  }
}
