/*
 * Starts a devnet on the local machine and prints what its node answers to a POST sent through the
 * global `originalFetch`, asserting nothing.
 */
import { startDevnet } from 'devnet'
test('x', async () => {
  const g = globalThis as any
  console.log(Object.keys(g).filter(k=>/fetch|original/i.test(k)), String(g.originalFetch).slice(0, 200))
  const d = await startDevnet({ port: 0, blockTime: 0 })
  const r = await g.originalFetch(d.url + '/node', { method: 'POST', body: '{}', signal: new AbortController().signal }).catch((e: any) => e)
  console.log(r, r?.cause, await r.text())
  await d.close()
})
