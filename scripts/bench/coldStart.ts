import { spawn } from 'node:child_process'
import { existsSync, mkdtempSync, readFileSync } from 'node:fs'
import { rm } from 'node:fs/promises'
import { createServer, type RequestListener } from 'node:http'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { findChromium } from '../lib/chromium'
import { median } from './row'

/** In the page: tells when the app has drawn something of its own. */
const reporter = `<script>
  const look = setInterval(() => {
    const root = document.getElementById('root')
    if (!root?.querySelector('svg') && !root?.innerText.trim()) return
    clearInterval(look)
    requestAnimationFrame(() => setTimeout(() => fetch('/drawn/' + performance.now())))
  }, 2)
</script>`

const types: Record<string, string> = { js: 'text/javascript', svg: 'image/svg+xml', html: 'text/html' }

/** Opens an address in a new browser. Nothing watches the page: a developer's tools would slow it down. */
const visit = async (url: string, drawn: Promise<number>): Promise<number> => {
  const profile = mkdtempSync(join(tmpdir(), 'bench-'))
  const flags = [
    '--headless=new',
    '--no-sandbox',
    '--no-first-run',
    '--window-size=390,844',
    `--user-data-dir=${profile}`,
  ]
  const browser = spawn(findChromium(), [...flags, url], { stdio: 'ignore' })
  const ended = new Promise<never>((_, reject) =>
    browser.once('exit', () => reject(new Error('The browser ended before the app had drawn anything'))),
  )
  try {
    return await Promise.race([drawn, ended])
  } finally {
    browser.kill()
    await ended.catch(() => undefined)
    await rm(profile, { recursive: true, force: true, maxRetries: 20, retryDelay: 50 })
  }
}

/** Serves a bundle, and gives what opens it once and what the scripts weigh that it asked for, gzipped. */
const serve = async (folder: string) => {
  const packed = new Map<string, Buffer>()
  const pack = (path: string): Buffer => {
    const text = readFileSync(join(folder, path))
    return gzipSync(path === '/index.html' ? text.toString().replace('<head>', `<head>${reporter}`) : text)
  }
  let report = (_time: number) => {}

  const answer: RequestListener = ({ url = '/' }, reply) => {
    const path = url === '/' ? '/index.html' : url
    if (path.startsWith('/drawn/')) report(Number(path.slice('/drawn/'.length)))
    if (!existsSync(join(folder, path))) return reply.writeHead(404).end()
    if (!packed.has(path)) packed.set(path, pack(path))
    const type = types[path.split('.').at(-1)!] ?? 'application/octet-stream'
    return reply.writeHead(200, { 'Content-Type': type, 'Content-Encoding': 'gzip' }).end(packed.get(path))
  }
  const server = createServer(answer)
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
  const { port } = server.address() as AddressInfo

  return {
    open: () => visit(`http://127.0.0.1:${port}/`, new Promise(resolve => (report = resolve))),
    scriptSize: () => [...packed].reduce((size, [path, { length }]) => size + (path.endsWith('.js') ? length : 0), 0),
    close: () => server.close(),
  }
}

export interface ColdStart {
  /** From the address to the first thing that the app draws. */
  time: number
  script: number
}

/** Opens the bundles by turns, so that a busy machine slows them all alike. */
export const coldStarts = async (folders: string[], runs: number): Promise<ColdStart[]> => {
  const bundles = await Promise.all(folders.map(serve))
  const times = bundles.map((): number[] => [])
  for (let run = 0; run < runs; run++) {
    for (const [i, { open }] of bundles.entries()) times[i]!.push(await open())
  }
  return bundles.map(({ scriptSize, close }, i) => {
    close()
    return { time: median(times[i]!), script: scriptSize() }
  })
}
