// npm run dev: the wallet with hot reload in the browser, against the local network.
import { port } from './lib/addresses'
import { run, start } from './lib/processes'

const main = async () => {
  start(process.execPath, ['--import', 'tsx', 'scripts/network.ts'])
  process.exit(
    await run('npx', ['expo', 'start', '--web'], {
      env: { ...process.env, EXPO_PUBLIC_LOCAL_NETWORK: `http://localhost:${port()}` },
    }),
  )
}

void main()
