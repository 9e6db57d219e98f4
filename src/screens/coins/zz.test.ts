/*
 * Starts a local devnet, sends it one JSON-RPC request and one coin list request, and prints the
 * beginnings of both answers without comparing them to anything.
 */
import { startDevnet } from 'devnet'
test('x', async () => {
  const d = await startDevnet({ port: 0, blockTime: 0 })
  const r = await fetch(`${d.url}/node`, { method: 'POST', headers: { 'Content-Type': 'application/json' }, body: JSON.stringify({ jsonrpc: '1.0', method: 'getbeaconheight', params: [], id: 1 }) })
  console.log(String(fetch).slice(0, 200), r.status, (await r.text()).slice(0, 200))
  const r2 = await fetch(`${d.url}/coin/coins/tokenlist`)
  console.log(r2.status, (await r2.text()).slice(0, 100))
  await d.close()
})
