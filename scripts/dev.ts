// npm run dev: the wallet in the browser with hot reload, on the local network.
import { joinNetwork, port } from './lib/network'
import { run, tool } from './lib/processes'

const main = async () => {
  const network = await joinNetwork()
  console.log(`Local network: ${network}`)
  const env = { ...process.env, EXPO_OFFLINE: '1', EXPO_PUBLIC_LOCAL_NETWORK: network }
  process.exit(await run(...tool('expo', 'start', '--port', String(port + 1)), { env }))
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error)
  process.exit(1)
})
