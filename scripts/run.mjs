// The way in for `npm start`, `npm test` and the others: checks Node, installs what is missing,
// then runs scripts/<command>.ts. Uses nothing but Node itself, since nothing may be installed yet.
import { spawn, spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'

const root = dirname(dirname(fileURLToPath(import.meta.url)))
process.chdir(root)

const [major, minor] = process.versions.node.split('.').map(Number)
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`The wallet needs Node 20.19.4 or newer; this is ${process.version}. Install a newer one from your system's packages.`)
  process.exit(1)
}

const marker = join(root, 'node_modules', '.installed-for')
const wanted = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex')
const installed = existsSync(marker) ? readFileSync(marker, 'utf8') : ''
if (installed !== wanted) {
  console.log('Installing packages …')
  const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  })
  if (status !== 0) {
    console.error('npm could not install the packages. Check the network connection and run the command again.')
    process.exit(status ?? 1)
  }
  writeFileSync(marker, wanted)
}
mkdirSync(join(root, '.local', 'cache'), { recursive: true })

const [command, ...args] = process.argv.slice(2)
const child = spawn(process.execPath, ['--import', 'tsx', join('scripts', `${command}.ts`), ...args], {
  stdio: 'inherit',
  env: { ...process.env, EXPO_NO_TELEMETRY: '1' },
})
// A terminal sends Ctrl-C to the child as well: wait for it to end instead of leaving it behind.
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
  process.on(signal, () => signal !== 'SIGINT' && child.kill(signal))
}
child.on('exit', (code, signal) => process.exit(code ?? (signal === 'SIGINT' ? 130 : 1)))
