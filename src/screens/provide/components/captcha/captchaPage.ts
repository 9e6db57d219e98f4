/** What the page tells the app. Without a token the check has failed. */
export interface CaptchaAnswer {
  /** The number of the question; 0 for the token that the page brings by itself. */
  id: number
  token?: string
}

/** A value as a script reads it, whatever it holds. */
const literal = (text: string) => JSON.stringify(text).replaceAll('<', '\\u003c')

export const captchaQuestion = (id: number): string => `token ${id}`

/** Runs the check once it has loaded and at every question. Until a first token has come it keeps trying. */
export const captchaPage = (scriptUrl: string, siteKey: string): string => `<!doctype html>
<meta charset="utf-8">
<body>
<script>
  var siteKey = ${literal(siteKey)}
  function tell(id, token) {
    var text = JSON.stringify({ id: id, token: token })
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text)
    else window.parent.postMessage(text, '*')
  }
  function check(id, onFailure) {
    new Promise(function (ready) { grecaptcha.ready(ready) })
      .then(function () { return grecaptcha.execute(siteKey) })
      .then(function (token) { token ? tell(id, token) : onFailure() }, onFailure)
  }
  function later(work) {
    return function () { setTimeout(work, 3000) }
  }
  function first() { check(0, later(first)) }
  function load() {
    var script = document.createElement('script')
    script.src = ${literal(`${scriptUrl}?render=${encodeURIComponent(siteKey)}`)}
    script.onload = first
    script.onerror = later(load)
    document.body.appendChild(script)
  }
  // Captured, because Android hands the app's messages to the document, and iOS to the window.
  window.addEventListener('message', function (event) {
    var question = typeof event.data === 'string' && /^token (\\d+)$/.exec(event.data)
    if (question) check(Number(question[1]), function () { tell(Number(question[1])) })
  }, true)
  load()
</script>`

export const readCaptchaAnswer = (text: string): CaptchaAnswer | undefined => {
  try {
    const { id, token } = JSON.parse(text) as Record<string, unknown>
    if (typeof id !== 'number') return undefined
    return { id, token: typeof token === 'string' ? token : undefined }
  } catch {
    return undefined
  }
}
