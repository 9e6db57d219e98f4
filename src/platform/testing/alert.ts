import type { AlertButton, AlertOptions } from '../alert'

type Alert = typeof import('../alert')

/** Dialogs that wait for an answer, the oldest first. */
export const shownAlerts: { title: string; message?: string; buttons: AlertButton[]; options?: AlertOptions }[] = []

/** Answers the first dialog with the button of that text. */
export const pressAlertButton = (text: string): void => {
  const button = shownAlerts[0]?.buttons.find(one => one.text === text)
  if (!button) throw new Error(`No dialog with a button "${text}"`)
  shownAlerts.shift()
  button.onPress?.()
}

export const alert: Alert['alert'] = (title, message, buttons, options) => {
  shownAlerts.push({ title, message, buttons: buttons?.length ? buttons : [{ text: 'OK' }], options })
}

export const AlertHost: Alert['AlertHost'] = () => null
