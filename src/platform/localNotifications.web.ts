/*
 * Draws notifications as buttons in the page and passes a click to the callback that was
 * configured last. That callback is looked up at the click, so without one the click just closes
 * the banner.
 */
import type { LocalNotification } from './localNotifications'

type LocalNotifications = typeof import('./localNotifications')

const VISIBLE = 8000
let onNotification: ((notification: LocalNotification) => void) | undefined

export const configureNotifications: LocalNotifications['configureNotifications'] = options => {
  onNotification = options.onNotification
}

const line = (text: string, weight: number) => {
  const element = document.createElement('div')
  // Set as text, so markup in a title or body shows literally.
  element.textContent = text
  element.style.fontWeight = String(weight)
  return element
}

/** A banner at the top of the app, as a phone shows it. */
export const showNotification: LocalNotifications['showNotification'] = async ({ title, body, userInfo }) => {
  const banner = document.createElement('button')
  banner.setAttribute('data-testid', 'local-notification')
  banner.style.cssText =
    'position:fixed;top:12px;left:12px;right:12px;z-index:10000;padding:12px 16px;border:0;border-radius:13px;' +
    'background:#33373A;color:#FFFFFF;font:14px/20px sans-serif;text-align:left;cursor:pointer;box-shadow:0 4px 16px #0008'
  banner.append(line(title, 600), line(body, 400))
  // Left alone, the banner goes after 8 seconds and nothing is called back.
  const timer = setTimeout(() => banner.remove(), VISIBLE)
  banner.onclick = () => {
    clearTimeout(timer)
    banner.remove()
    onNotification?.({ title, body, userInfo, userInteraction: true, finish: () => undefined })
  }
  // Banners share one place and z-index, so a later one covers an earlier one.
  document.body.append(banner)
}

/**
 * Banners end with their page, so none can start the app.
 */
export const launchNotification: LocalNotifications['launchNotification'] = async () => undefined
