/*
 * Shows each played device as a card and lets a visitor change it by pressing a button. A card is
 * a form that posts the name of one deed to the device's code; the handler looks up both, runs the
 * deed and redirects to the page. Nothing is kept here: every GET reads the devices anew, and so
 * shows what the deed changed.
 */
import { Hono } from 'hono'
import { html, raw } from 'hono/html'
import qrcode from 'qrcode-generator'
import { page } from '../pages/page'
import { HOME_NETWORKS } from './catalog'
import type { PlayedDevice } from './playedDevice'

/** What a hand can do to a device. */
const DEEDS = new Map<string, (device: PlayedDevice) => void>([
  ['Works', device => device.setTrouble()],
  ['Silent', device => device.setTrouble({ kind: 'silent' })],
  ['Late', device => device.setTrouble({ kind: 'late' })],
  ['Refusing', device => device.setTrouble({ kind: 'refusing' })],
  ['Lose Wi-Fi', device => device.change({ wifi: undefined })],
  ['Reset', device => device.reset()],
])

/**
 * Inserted with `raw`, because the `html` tag would escape a plain string.
 */
const STYLE = `<style>
.code{width:168px;margin:0 auto 16px;border-radius:8px;overflow:hidden}.code svg{display:block}
.deeds{display:grid;grid-template-columns:repeat(3,1fr);gap:8px;margin-top:16px}
.deeds button{padding:10px 0;font-size:14px;background:var(--line)}code{user-select:all}
</style>`

const picture = (text: string) => {
  // Type 0 lets the library choose the smallest size that holds the text.
  const code = qrcode(0, 'M')
  code.addData(text)
  code.make()
  // The margin of 16 is four cells of 4, the quiet border that scanners expect. `scalable` leaves
  // out a fixed width and height, so the picture fills the `.code` box.
  return raw(code.createSvgTag({ cellSize: 4, margin: 16, scalable: true }))
}

const stateText = (device: PlayedDevice) => {
  const { productId, wifi } = device.state()
  // The product id decides first: a device that was put on a network without a setup still counts
  // as new. One with an id, no Wi-Fi and a silent trouble reads "Set up, offline, silent".
  const state = !productId ? 'New, waits for its setup' : wifi ? 'Set up, online' : 'Set up, offline'
  return [state, device.trouble()?.kind].filter(Boolean).join(', ')
}

/**
 * A browser sends only the button that was pressed, so one form serves all the deeds. A stored
 * firmware means an old one; without it the device has the newest.
 */
const card = (device: PlayedDevice) =>
  html`<form class="card" method="post" action="/devices/${device.label.qrCode}">
    <div class="code">${picture(device.label.qrCode)}</div>
    <dl>
      <dt>QR code</dt>
      <dd><code>${device.label.qrCode}</code></dd>
      <dt>State</dt>
      <dd>${stateText(device)}</dd>
      <dt>Home Wi-Fi</dt>
      <dd>${device.state().wifi ? `${device.state().wifi}, at ${device.label.lanAddress}` : 'None'}</dd>
      <dt>Hotspot</dt>
      <dd>${device.label.hotspot}</dd>
      <dt>Firmware</dt>
      <dd>${device.firmware()}${device.state().firmware ? ', out of date' : ''}</dd>
    </dl>
    <div class="deeds">
      ${[...DEEDS.keys()].map(deed => html`<button name="deed" value="${deed}">${deed}</button>`)}
    </div>
  </form>`

export const devicesPage = (devices: PlayedDevice[]) =>
  new Hono()
    .get('/', c =>
      c.html(
        page(
          'Node devices',
          html`${raw(STYLE)}
            <h1>Node devices</h1>
            <p class="soft">
              Played by the local network for the wallet in a browser. Add a Node there, paste a code into the scanner,
              and give it one of these networks.
            </p>
            <dl class="card">
              ${HOME_NETWORKS.map(
                ({ name, password }) =>
                  html`<dt>Password of the Wi-Fi “${name}”</dt>
                    <dd><code>${password}</code></dd>`,
              )}
            </dl>
            ${devices.map(card)}`,
        ),
      ),
    )
    .post('/:qrCode', async c => {
      const device = devices.find(({ label }) => label.qrCode === c.req.param('qrCode'))
      // A missing field becomes the text "undefined", which is no key of the map and ends in the
      // 404 below.
      const deed = DEEDS.get(String((await c.req.parseBody()).deed))
      if (!device || !deed) return c.notFound()
      deed(device)
      // Status 303 makes the browser fetch the page with GET, so reloading it does not repeat the
      // deed.
      return c.redirect('/devices', 303)
    })
