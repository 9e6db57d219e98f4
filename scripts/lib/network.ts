import { startDevnet } from 'devnet'
import { beforeEnd } from './processes'

export const port = Number(process.env['PORT'] || 8100)
const url = `http://localhost:${port}`

/**
 * Starts the local network, with the state that it keeps between runs. Phones in the same Wi-Fi reach it too.
 * CONTROLS=1 opens the controls that tests and trials use, such as push messages and updates.
 */
export const startNetwork = async (): Promise<string> => {
  const controls = process.env['CONTROLS'] === '1'
  const network = await startDevnet({
    port,
    host: '',
    web: '.local/web',
    folder: '.local/devnet',
    controls,
    trader: true,
  }).catch((error: NodeJS.ErrnoException) => {
    if (error.code !== 'EADDRINUSE') throw error
    throw new Error(
      `Port ${port} is taken. If this wallet runs in another terminal (\`npm start\`, \`npm run dev\`), end that first; ` +
        `otherwise set another port, such as PORT=${port + 10}.`,
    )
  })
  beforeEnd(network.close)
  return network.url
}

const isRunning = (): Promise<boolean> =>
  // One that stands still, as after Ctrl-Z, takes the request and never answers.
  fetch(`${url}/home-config/v2/home-configs`, { signal: AbortSignal.timeout(10_000) }).then(
    reply => reply.ok && reply.headers.get('Content-Type')?.includes('json') === true,
    () => false,
  )

/** The local network that `npm start` runs already, or else one of our own. */
export const joinNetwork = async (): Promise<string> => ((await isRunning()) ? url : startNetwork())
