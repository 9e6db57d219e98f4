import { existsSync } from 'node:fs'
import { bundle } from './lib/bundle'

// The local network answers at once with a taken port, before a long build.
const main = async () => {
  if (!existsSync('.local/web')) console.log('Building the wallet for the browser; this takes a minute the first time …')
  const web = await bundle('web')
  const { startFromCommandLine } = await import('../devnet/src/main')
  await startFromCommandLine({ web })
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error)
  process.exit(1)
})
