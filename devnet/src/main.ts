import { join, resolve } from 'node:path'
import { startDevnet } from './index'

const DEFAULT_PORT = 8100
const FOLDER = resolve(__dirname, '../../.local')

/**
 * The process behind `npm start`. PORT sets the port; CONTROLS=1 opens the controls that tests and trials use, such
 * as push messages and updates. `build` brings the wallet for the browser up to date: a taken port is told before
 * that long work, and the address once all is there.
 */
export const startFromCommandLine = async (build?: () => Promise<unknown>): Promise<void> => {
  const port = Number(process.env.PORT || DEFAULT_PORT)
  const network = await startDevnet({
    port,
    web: join(FOLDER, 'web'),
    host: '',
    folder: join(FOLDER, 'devnet'),
    controls: process.env.CONTROLS === '1',
  }).catch((error: NodeJS.ErrnoException) => {
    if (error.code !== 'EADDRINUSE') throw error
    throw new Error(`Port ${port} is taken. End the program that uses it, or choose another port: PORT=${port + 1} npm start`)
  })
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => void network.close().finally(() => process.exit(0)))
  }
  await build?.()
  console.log(`Wallet ready: ${network.url}`)
}
