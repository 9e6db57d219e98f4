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

const getWindow = Dimensions.get
const listen = Dimensions.addEventListener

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
    addEventListener: (type: 'change', handler: (sizes: { window: ScaledSize; screen: ScaledSize }) => void) =>
      listen.call(Dimensions, type, () => handler({ window: framed(), screen: framed() })),
  })
}
