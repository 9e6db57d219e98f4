import { html, raw } from 'hono/html'
import type { HtmlEscapedString } from 'hono/utils/html'

export type Markup = HtmlEscapedString | Promise<HtmlEscapedString>

// The wallet's dark colours and its font, whatever the system prefers: the pages show inside it.
const STYLE = `
@font-face{font-family:Wallet;src:url(/page-fonts/Regular);font-display:swap}
@font-face{font-family:Wallet;src:url(/page-fonts/Bold);font-weight:600 700;font-display:swap}
:root{color-scheme:dark;--back:#1a1a1a;--card:#303030;--text:#fff;--soft:#b0b0b0;--line:#484848;--blue:#6ba0fb;--good:#35c98e}
*{box-sizing:border-box}
body{margin:0;background:var(--back);color:var(--text);font:16px/1.5 Wallet,system-ui,-apple-system,"Segoe UI",Roboto,sans-serif}
main{max-width:480px;margin:0 auto;padding:28px 16px 48px}
h1{font-size:26px;line-height:1.25;margin:0 0 8px;letter-spacing:-.01em}
h2{font-size:17px;margin:28px 0 10px}
p{margin:0 0 14px}
.soft{color:var(--soft)}
.card{background:var(--card);border:1px solid var(--line);border-radius:16px;padding:18px;margin:16px 0}
.card>:last-child{margin-bottom:0}
dl{margin:0}
dt{color:var(--soft);font-size:13px;margin-top:12px}
dt:first-child{margin-top:0}
dd{margin:0;overflow-wrap:anywhere}
a{color:var(--blue);text-decoration:none}
a.row{display:flex;justify-content:space-between;gap:12px;color:inherit;padding:12px 0;border-top:1px solid var(--line)}
a.row:first-child{border-top:0;padding-top:0}
a.row:last-child{padding-bottom:0}
.row>:last-child{color:var(--soft);white-space:nowrap}
label{display:block;font-size:13px;color:var(--soft);margin-bottom:14px}
input{display:block;width:100%;margin-top:6px;padding:13px 14px;font:inherit;font-size:16px;color:var(--text);background:var(--back);border:1px solid var(--line);border-radius:12px}
button{width:100%;padding:14px;font:inherit;font-size:17px;font-weight:600;color:#fff;background:#1a73e8;border:0;border-radius:12px;cursor:pointer}
button:active{opacity:.8}
:focus-visible{outline:3px solid var(--blue);outline-offset:2px}
.amount{font-size:30px;font-weight:700;margin:0}
.good{color:var(--good)}
code{font-size:14px;overflow-wrap:anywhere}
`

// In a browser the wallet can't reach into its frame, so it asks the page to load itself again, and hears on the
// port that it will. Not by `reload`, where that can be helped: it would send a form a second time.
const SCRIPT = `
addEventListener('message', function (event) {
  if (event.source !== parent || !event.data || event.data.request !== 'reload' || !event.ports[0]) return
  event.ports[0].postMessage('reloading')
  if (location.hash) location.reload()
  else location.replace(location.href)
})`

/** A small page that reads well on a phone. Whatever is put into the body is escaped by `html`. */
export const page = (title: string, body: Markup): Markup =>
  html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width,initial-scale=1" />
        <title>${title}</title>
        <style>
          ${raw(STYLE)}
        </style>
        ${raw(`<script>${SCRIPT}</script>`)}
      </head>
      <body>
        <main>${body}</main>
      </body>
    </html>`

/** Base units with group separators; a coin without decimals shows them as they are. */
export const amountText = (human: string): string => {
  const [whole = '0', fraction] = human.split('.')
  return whole.replace(/\B(?=(\d{3})+$)/g, ',') + (fraction ? `.${fraction}` : '')
}
