// npm run android, npm run ios: builds the app and runs it on a phone or emulator, against the local
// network on this machine. Needs the phone's own toolchain. Words after `--` go to the toolkit.
import { spawnSync } from 'node:child_process'
import { port, wifiAddress } from './lib/addresses'
import { run, start } from './lib/processes'

const onlyEmulators = (): boolean => {
  const { stdout } = spawnSync('adb', ['devices'], { encoding: 'utf8' })
  const devices = (stdout ?? '').split('\n').slice(1).filter(line => /\tdevice$/.test(line.trimEnd()))
  return devices.every(line => line.startsWith('emulator-'))
}

/** The name under which the phone or emulator reaches this machine. */
const hostFor = (system: string, words: string[]): string => {
  if (system === 'android' && onlyEmulators()) return '10.0.2.2'
  if (system === 'ios' && !words.includes('--device')) return 'localhost'
  const address = wifiAddress()
  if (!address) throw new Error('This machine has no address on a local network: join the Wi-Fi that the phone is in.')
  return address
}

const main = async () => {
  const [system, ...words] = process.argv.slice(2)
  if (system !== 'android' && system !== 'ios') throw new Error('Say "android" or "ios".')
  const network = `http://${hostFor(system, words)}:${port()}`
  console.log(`The app will use the local network at ${network}`)
  start(process.execPath, ['--import', 'tsx', 'scripts/network.ts'])
  process.exit(
    await run('npx', ['expo', `run:${system}`, ...words], {
      env: { ...process.env, EXPO_PUBLIC_LOCAL_NETWORK: network },
    }),
  )
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error)
  process.exit(1)
})
