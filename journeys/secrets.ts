import type { Page } from 'playwright-core'

/** From now on notes all that the page sends or logs, each with its way out: the path of an address, or "console". */
export const overhear = (page: Page) => {
  const heard: { way: string; text: string }[] = []
  page.on('console', message => heard.push({ way: 'console', text: message.text() }))
  page.on('request', request => {
    const text = JSON.stringify([request.url(), request.headers(), request.postData()])
    heard.push({ way: new URL(request.url()).pathname, text })
  })
  return heard
}

/** Whether a text holds the secret, as it is or in an encoding that hides nothing. */
export const reveals = (text: string, secret: string): boolean => {
  const bytes = Buffer.from(secret)
  // Inside a longer text, base64 depends on where the secret begins.
  const base64 = [0, 1, 2].map(skip => bytes.subarray(skip).toString('base64').slice(0, -4))
  const forms = [secret, encodeURIComponent(secret), secret.replaceAll(' ', '+'), bytes.toString('hex'), ...base64]
  return forms.some(form => text.includes(form))
}
