// npm start: the wallet in the browser, on the local network.
import { bundle } from './lib/bundle'
import { startNetwork } from './lib/network'

const main = async () => {
  // First, since a taken port should be told before the long work.
  const url = await startNetwork()
  const patience = setTimeout(
    () => console.log('Building the wallet for the browser; the first time takes a minute …'),
    1000,
  )
  await bundle('web')
  clearTimeout(patience)
  console.log(`Wallet ready: ${url}`)
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error)
  process.exit(1)
})
