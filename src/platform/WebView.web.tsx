import { useEffect, useImperativeHandle, useRef, useState } from 'react'
import { View } from 'react-native'
import { guardAnew } from './backGuard'

const isWebAddress = (uri: string) => {
  try {
    return ['http:', 'https:'].includes(new URL(uri).protocol)
  } catch {
    return false
  }
}

/**
 * The page may run its own script and forms, and open new tabs, but never move the wallet's page.
 * A page that the wallet's own server gives out must not reach the wallet's storage either.
 */
const sandbox = (uri: string) =>
  'allow-scripts allow-forms allow-modals allow-popups allow-popups-to-escape-sandbox' +
  (new URL(uri).origin === location.origin ? '' : ' allow-same-origin')

/** The origin that a browser gives for a page that it keeps to itself. */
const HIDDEN = 'null'

/** How long a page may take to say that it reloads itself, in ms. */
const PATIENCE = 400

/**
 * A browser tells nobody where a frame of another origin has gone, and lets nobody reload it: only the page itself
 * can. Tells whether it does, as those of the local network do.
 */
const askToReload = (page: Window) =>
  new Promise<boolean>(done => {
    const { port1, port2 } = new MessageChannel()
    port1.onmessage = () => done(true)
    setTimeout(() => {
      port1.close()
      done(false)
    }, PATIENCE)
    page.postMessage({ request: 'reload' }, '*', [port2])
  })

/** A frame of the page. A page inside reaches the app by `window.parent.postMessage(text, '*')`. */
export const WebView: typeof import('./WebView').WebView = props => {
  const { ref, source, onLoad, onLoadEnd, onError, onMessage, onLeave, onNavigationStateChange } = props
  const { style, containerStyle, hasWhiteGround } = props
  const { html } = source
  const uri = source.html === undefined ? source.uri : source.baseUrl
  const frame = useRef<HTMLIFrameElement>(null)
  const [opened, setOpened] = useState(0)
  /** Pages that the user went through inside the frame. */
  const depth = useRef(-1)
  /** The next load is no step in the frame's history. */
  const isReloading = useRef(false)
  /**
   * Steps in the history when the last page had loaded. Nobody tells sooner that it took another's place, and that one
   * may have spoken by then; but whoever spoke before the last step has gone.
   */
  const steps = useRef(0)
  const isGone = (site?: string) => Number(site?.split(' ')[1]) < steps.current
  const valid = isWebAddress(uri)
  const handlers = useRef({ onError, onMessage, onLeave })
  useEffect(() => {
    handlers.current = { onError, onMessage, onLeave }
  })

  useEffect(() => {
    depth.current = -1
    isReloading.current = false
    handlers.current.onLeave?.(() => true)
    if (uri && !valid) handlers.current.onError?.({ nativeEvent: { description: 'Only web addresses open here' } })
    return valid ? guardAnew : undefined
  }, [uri, valid, opened])

  useEffect(() => {
    const receive = (event: MessageEvent<unknown>) => {
      if (!frame.current || event.source !== frame.current.contentWindow || typeof event.data !== 'string') return
      const { data, origin } = event
      handlers.current.onMessage?.({ nativeEvent: { data, url: uri, origin, site: `${origin} ${history.length}` } })
    }
    window.addEventListener('message', receive)
    return () => window.removeEventListener('message', receive)
  }, [uri])

  const reload = async () => {
    const page = frame.current?.contentWindow
    if (!page) return
    isReloading.current = true
    // Any other page begins again at the first address.
    if (!(await askToReload(page))) setOpened(count => count + 1)
  }

  useImperativeHandle(ref, () => ({
    // Steps inside the frame are steps of the page's own history.
    goBack: () => {
      if (depth.current <= 0) return
      depth.current -= 2
      history.back()
    },
    goForward: () => history.forward(),
    reload: () => void reload(),
    postMessage: (text, site = '*') => {
      const isHidden = site.startsWith(HIDDEN)
      if (isHidden && isGone(site)) return
      frame.current?.contentWindow?.postMessage(text, isHidden ? '*' : site.replace(/ .*/, ''))
    },
  }))

  const loaded = () => {
    steps.current = history.length
    onLeave?.(isGone)
    depth.current = Math.max(0, depth.current + (isReloading.current ? 0 : 1))
    isReloading.current = false
    const event = { nativeEvent: { url: uri } }
    onLoad?.(event)
    onLoadEnd?.(event)
    onNavigationStateChange?.({ url: uri, canGoBack: depth.current > 0 })
  }

  return (
    <View style={[{ flex: 1 }, containerStyle, style]}>
      {valid && (
        <iframe
          key={`${opened} ${uri}`}
          ref={frame}
          title={uri}
          // With `allow-same-origin` a page given as text, and every script that it loads, would be the wallet itself.
          {...(html === undefined
            ? { src: new URL(uri).href, sandbox: sandbox(uri) }
            : { srcDoc: html, sandbox: 'allow-scripts' })}
          referrerPolicy="no-referrer"
          onLoad={loaded}
          // White behind the frame would flash between two dark pages. In a dark frame a browser itself lays white
          // under a page that doesn't call itself dark, and only there.
          style={{ width: '100%', height: '100%', border: 0, colorScheme: hasWhiteGround ? 'dark' : undefined }}
        />
      )}
    </View>
  )
}
