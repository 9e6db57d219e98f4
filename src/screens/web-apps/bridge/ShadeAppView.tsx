import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { holdsSecret } from 'chain-sdk'
import MessageBox from '@/components/common/MessageBox'
import View2 from '@/components/core/View2'
import WebView, { type WebViewInstance, type WebViewProps } from '@/components/core/WebView'
import { MESSAGES } from '@/constants/messages'
import { ExHandler } from '@/errors/ExHandler'
import { originOf } from '@/platform/originOf'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { showError } from '@/services/toast'
import type { TokenEntry } from '@/services/web-app-sdk/APPSDK'
import { COMMANDS, writeMessage } from '@/services/web-app-sdk/vocabulary'
import PageBar from '../components/PageBar'
import { handlePageMessage, noteOnAsker } from './pageMessage'
import PageScanner from './PageScanner'
import RequestSendTx from './RequestSendTx'
import { shadeAppStyles as styles } from './shadeAppStyles'
import { usePrompts } from './usePrompts'
import { useWalletPush } from './useWalletPush'
import { buildSupportedTokenList, type WalletData } from './walletData'

export interface ShadeAppViewProps {
  url: string
  /** White under the page. Not for shadeApps, which may count on the dark. */
  hasWhiteGround?: boolean
  account?: WalletData['account']
  selectedPrivacy?: MaybeCoin
  supportTokenIds?: readonly string[]
  /** The followed coins. */
  tokens?: readonly Partial<TokenEntry>[]
  listSupportedToken?: readonly TokenEntry[]
  /** Gives the coin that is selected now. */
  onSelectPrivacyToken?: (tokenId: string) => MaybeCoin
  onSetListSupportTokenById?: (tokenIds: string[]) => void
  /** Gets the address of each page that has loaded. */
  onChangeUrl?: (url: string) => void
  onLoadEnd?: () => void
  onLoadError?: () => void
}

const noCoinsHere = (): never => {
  throw new Error('This page has no access to your coins.')
}

/** A web page that may talk to the wallet, with the bar to walk through its history. */
const ShadeAppView = ({
  url,
  hasWhiteGround,
  account,
  selectedPrivacy,
  supportTokenIds,
  tokens,
  listSupportedToken,
  onSelectPrivacyToken = noCoinsHere,
  onSetListSupportTokenById = noCoinsHere,
  onChangeUrl,
  onLoadEnd,
  onLoadError,
}: ShadeAppViewProps) => {
  const webView = useRef<WebViewInstance>(null)
  const list = buildSupportedTokenList(supportTokenIds, tokens)
  const { onPageLoaded, sendOutcome } = useWalletPush(webView, { account, selectedPrivacy, list }, listSupportedToken)
  const prompts = usePrompts(sendOutcome)
  const { modalData, scanner } = prompts
  // A modal lies above every screen, the passcode lock too: a page further down must not get one in front of that.
  const isInFront = useIsFocused()

  const [failedUrl, setFailedUrl] = useState<string>()
  if (failedUrl !== undefined && failedUrl !== url) setFailedUrl(undefined)
  const loadedUrl = useRef('')

  // A page may select a coin and ask for it before the host has drawn again.
  const coin = useRef(selectedPrivacy)
  useEffect(() => {
    coin.current = selectedPrivacy
  }, [selectedPrivacy])

  const onWebViewData: WebViewProps['onMessage'] = ({ nativeEvent }) => {
    const { site } = nativeEvent
    try {
      handlePageMessage(nativeEvent.data, {
        onRequestSendTx: request => {
          const askerNote = noteOnAsker(url, nativeEvent.origin ?? (nativeEvent.url || loadedUrl.current))
          prompts.showRequest({ ...request, url, site, askerNote, selectedPrivacy: coin.current })
        },
        onSdkSelectPrivacyById: tokenId => (coin.current = onSelectPrivacyToken(tokenId)),
        onSdkSetSupportListTokenById: onSetListSupportTokenById,
        onRequestScan: () => prompts.showScanner(site),
      })
    } catch (error) {
      // The message quotes the page, whose words must not stand over another screen.
      if (isInFront) new ExHandler(error, 'The shadeApp occured an error. Please try again.').showErrorToast()
    }
  }

  const answerScan = (qrCode: string) => {
    prompts.closeScanner()
    // A web address may hold as many words as a phrase.
    if (!originOf(qrCode) && holdsSecret(qrCode)) return showError(MESSAGES.KEY_OR_PHRASE)
    webView.current?.postMessage(writeMessage(COMMANDS.ON_RECEIVE_QR_CODE, { qrCode }), scanner?.site)
  }

  const failure = failedUrl === url && (
    <View2 fullFlex paddingHorizontal>
      <MessageBox
        type="warning"
        text={`We can not open "${url}". Please make sure you are using a correct shadeApp URL.`}
      />
    </View2>
  )
  const page = (
    <>
      <View2 fullFlex borderTop style={styles.page}>
        <WebView
          ref={webView}
          source={{ uri: url }}
          style={styles.webView}
          hasWhiteGround={hasWhiteGround}
          cacheEnabled={false}
          cacheMode="LOAD_NO_CACHE"
          bounces
          allowsBackForwardNavigationGestures
          onLoadEnd={({ nativeEvent }) => {
            loadedUrl.current = nativeEvent.url
            onChangeUrl?.(nativeEvent.url)
            onLoadEnd?.()
            onPageLoaded()
          }}
          onError={() => {
            onLoadError?.()
            prompts.leave(() => true)
            setFailedUrl(url)
          }}
          onMessage={onWebViewData}
          onLeave={prompts.leave}
        />
      </View2>
      <PageBar
        onBack={() => webView.current?.goBack()}
        onForward={() => webView.current?.goForward()}
        onRefresh={() => webView.current?.reload()}
      />
    </>
  )
  return (
    <>
      {failure || page}
      {modalData && <RequestSendTx request={modalData} visible={isInFront} {...prompts.callbacksOf(modalData)} />}
      {scanner && isInFront && !modalData && <PageScanner onRead={answerScan} onClose={prompts.refuseScanner} />}
    </>
  )
}

export default ShadeAppView
