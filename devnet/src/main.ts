import { join, resolve } from 'node:path'
import { startDevnet } from './index'

const DEFAULT_PORT = 8100
const FOLDER = resolve(__dirname, '../../.local')

/**
 * The process behind `npm start`. PORT sets the port; CONTROLS=1 opens the controls that tests and
 * trials use, such as push messages and updates.
 */
export const startFromCommandLine = async ({ web = join(FOLDER, 'web') }: { web?: string } = {}): Promise<void> => {
  const port = Number(process.env.PORT || DEFAULT_PORT)
  try {
    const network = await startDevnet({
      port,
      web,
      host: '',
      folder: join(FOLDER, 'devnet'),
      controls: process.env.CONTROLS === '1',
    })
    for (const signal of ['SIGINT', 'SIGTERM'] as const) {
      process.once(signal, () => void network.close().finally(() => process.exit(0)))
    }
    console.log(`Wallet ready: ${network.url}`)
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error
    throw new Error(`Port ${port} is taken. End the program that uses it, or choose another port: PORT=${port + 1} npm start`)
  }
}
