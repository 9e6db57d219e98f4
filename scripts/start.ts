import { existsSync } from 'node:fs'
import { startFromCommandLine } from '../devnet/src/main'
import { bundle } from './lib/bundle'

const build = () => {
  if (!existsSync('.local/web')) console.log('Building the wallet for the browser; this takes a minute the first time …')
  return bundle('web')
}

startFromCommandLine(build).catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error)
  process.exit(1)
})
