// npm run dev: the wallet in the browser with hot reload, on the local network.
import { joinNetwork, port } from './lib/network'
import { start, tool } from './lib/processes'

const main = async () => {
  const network = await joinNetwork()
  console.log(`Local network: ${network}`)
  // The bundler begins with the first request, and says nothing before its end.
  console.log('The wallet is built when a browser opens it; the first time takes a minute.')
  const bundler = start(...tool('expo', 'start', '--port', String(port + 1)), {
    // Without a terminal the toolkit leaves out its menu for phones.
    stdio: ['ignore', 'pipe', 'inherit'],
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_PUBLIC_LOCAL_NETWORK: network },
  })
  bundler.stdout?.pipe(process.stdout)
  bundler.once('exit', code => process.exit(code ?? 1))
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error)
  process.exit(1)
})
