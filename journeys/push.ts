import type { Page } from 'playwright-core'
import type { Devnet } from 'devnet'
import { playedPhone } from './wallet'

let messages = 0

/** Sends a push message that leads to a screen, and taps it. `fields` go into the message as they are. */
export const openByPush = async (network: Devnet, page: Page, Screen: string, fields: Record<string, string> = {}) => {
  const Title = `Message ${++messages}`
  const data = { Title, TypeNotification: 'go-to-screen', Screen, ...fields }
  // A phone shows the message itself, and tells the wallet of the tap alone.
  if (playedPhone) return (await import('./phone/journey')).tapMessage(page, data)

  const banner = page.getByTestId('local-notification').getByText(Title, { exact: true }).last()
  const arrives = () =>
    banner.waitFor({ timeout: 3000 }).then(
      () => true,
      () => false,
    )
  // A wallet that has just started may not be listening yet.
  for (let tries = 0; tries < 20; tries++) {
    network.controls.push(data)
    if (await arrives()) return banner.click()
  }
  throw new Error(`No message to ${Screen} arrived.`)
}
