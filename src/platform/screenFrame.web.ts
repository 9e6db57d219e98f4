import { Dimensions, type ScaledSize } from 'react-native'

// On a wide window the page itself becomes a phone-wide frame: `html` has the frame's size, and
// the transform makes `body` the area that everything with a fixed place stands in. So modals,
// which the toolkit draws at the end of `body`, stay inside the frame without any care of theirs.
const WIDEST_PHONE = 480
const FRAME = { width: 390, height: 844 }

const css = `
@media (min-width: ${WIDEST_PHONE + 1}px) {
  html {
    width: ${FRAME.width}px;
    height: min(${FRAME.height}px, 100vh);
    margin: max(0px, (100vh - ${FRAME.height}px) / 2) auto 0;
    overflow: hidden;
    background: #0B0C0D;
  }
  body { height: 100%; margin: 0; overflow: hidden; transform: translateZ(0); }
}
@media (min-width: ${WIDEST_PHONE + 1}px) and (min-height: ${FRAME.height + 40}px) {
  body { border-radius: 24px; }
}`

type SizeHandler = (sizes: { window: ScaledSize; screen: ScaledSize }) => void

const getWindow = Dimensions.get
const listen = Dimensions.addEventListener
// Only the browser's toolkit still has this, and its `useWindowDimensions` leaves by it.
const { removeEventListener } = Dimensions as unknown as {
  removeEventListener(type: 'change', handler: SizeHandler): void
}

/** What listens in place of each handler. */
const relays = new WeakMap<SizeHandler, SizeHandler>()

const stopListening = (type: 'change', handler: SizeHandler) =>
  removeEventListener.call(Dimensions, type, relays.get(handler) ?? handler)

export const frameSize: typeof import('./screenFrame').frameSize = () => {
  const { width, height } = getWindow.call(Dimensions, 'window')
  return width > WIDEST_PHONE ? { width: FRAME.width, height: Math.min(FRAME.height, height) } : { width, height }
}

const framed = (): ScaledSize => ({ ...getWindow.call(Dimensions, 'window'), ...frameSize() })

// The toolkit's own size helpers, and packages that use them, must see the frame too.
if (typeof document !== 'undefined') {
  const style = document.createElement('style')
  style.textContent = css
  document.head.append(style)
  Object.assign(Dimensions, {
    get: framed,
    addEventListener: (type: 'change', handler: SizeHandler) => {
      if (!relays.has(handler)) relays.set(handler, () => handler({ window: framed(), screen: framed() }))
      return listen.call(Dimensions, type, relays.get(handler)!)
    },
    removeEventListener: stopListening,
  })
}
