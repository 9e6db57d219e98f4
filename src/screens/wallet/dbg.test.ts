// Starts a local devnet, posts an empty JSON object to it and prints the outcome; it asserts
// nothing, and a failed request is printed, not thrown.
test('x', async () => {
  const g = globalThis as any
  console.log(Object.getOwnPropertyNames(g).filter((k: string)=>/fetch|original|XMLHttp|Request$/i.test(k)), String(g.fetch).slice(0,200), String(g.originalFetch).slice(0, 300))
  const { startDevnet } = require('devnet')
  const d = await startDevnet({ port: 0, blockTime: 0 })
  const r = await g.originalFetch(d.url + '/node', { method: 'POST', body: '{}', signal: new AbortController().signal }).catch((e: any) => e)
  console.log(r?.status, r, r?.cause)
  await d.close()
})
