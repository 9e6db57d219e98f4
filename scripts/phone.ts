// npm run android, npm run ios: builds the app and runs it on a phone or emulator, on the local network
// of this machine. Needs the phone's own toolchain. Words after `--` go to the toolkit.
import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { homedir } from 'node:os'
import { join } from 'node:path'
import { wifiAddress } from './lib/addresses'
import { fingerprint } from './lib/files'
import { joinNetwork, port } from './lib/network'
import { run, tool } from './lib/processes'

const sdkFolders = [
  process.env['ANDROID_HOME'],
  join(homedir(), 'Library/Android/sdk'),
  join(homedir(), 'Android/Sdk'),
  join(homedir(), 'AppData/Local/Android/Sdk'),
]

const onlyEmulators = (): boolean => {
  const adb = ['adb', ...sdkFolders.flatMap(folder => (folder ? [join(folder, 'platform-tools/adb')] : []))]
  const answer = adb.map(program => spawnSync(program, ['devices'], { encoding: 'utf8' })).find(({ error }) => !error)
  if (!answer)
    throw new Error('Android’s toolchain is not here: install Android Studio, or set ANDROID_HOME to the SDK’s folder.')
  const devices = answer.stdout.split('\n').filter(line => /\tdevice$/.test(line.trimEnd()))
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

/** The toolkit generates a native project that is missing. One that was made from an older app config has to go first. */
const dropOldProject = (system: string) => {
  const mark = `.local/${system}.project`
  const settings = Object.entries(process.env).filter(([name]) => /^(UPDATES|GOOGLE_SERVICES|IOS)_/.test(name))
  const wanted = fingerprint(['app.config.ts', 'package.json', 'package-lock.json', 'src/assets/images/app'], settings)
  if (existsSync(mark) && readFileSync(mark, 'utf8') === wanted) return
  rmSync(system, { recursive: true, force: true })
  writeFileSync(mark, wanted)
}

const main = async () => {
  const [system = '', ...words] = process.argv.slice(2)
  const network = `http://${hostFor(system, words)}:${port}`
  await joinNetwork()
  console.log(`The app will use the local network at ${network}`)
  dropOldProject(system)
  const env = { ...process.env, EXPO_PUBLIC_LOCAL_NETWORK: network }
  process.exit(await run(...tool('expo', `run:${system}`, ...words), { env }))
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error)
  process.exit(1)
})
