// The way in for `npm start`, `npm test` and the others: checks Node, installs what is missing,
// then runs scripts/<command>.ts. Uses nothing but Node itself, since nothing may be installed yet.
import { spawn, spawnSync } from 'node:child_process'
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'

const root = dirname(dirname(fileURLToPath(import.meta.url)))
process.chdir(root)

const [major, minor, patch] = process.versions.node.split('.').map(Number)
if (major < 20 || (major === 20 && (minor < 19 || (minor === 19 && patch < 4)))) {
  console.error(
    `The wallet needs Node 20.19.4 or newer; this is ${process.version}. Install a newer one from your system's packages.`,
  )
  process.exit(1)
}

const packagesIn = file => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {})

/** npm lists what it has installed in a file of the same form as the lock. */
const isComplete = () => {
  const installed = packagesIn('node_modules/.package-lock.json')
  return Object.entries(packagesIn('package-lock.json')).every(
    ([path, { version, optional, link }]) =>
      !path.includes('node_modules/') || optional || link || installed[path]?.version === version,
  )
}

if (!isComplete()) {
  console.log('Installing packages …')
  const how = existsSync('node_modules') ? ['install', '--no-save'] : ['ci']
  const { status } = spawnSync('npm', [...how, '--no-audit', '--no-fund', '--loglevel=error'], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  })
  if (status !== 0) {
    console.error('npm could not install the packages. Check the network connection and run the command again.')
    process.exit(status ?? 1)
  }
}
mkdirSync(join(root, '.local', 'cache'), { recursive: true })

const [command, ...args] = process.argv.slice(2)
const child = spawn(process.execPath, ['--import', 'tsx', join('scripts', `${command}.ts`), ...args], {
  stdio: 'inherit',
  // Types and bundles of a large app need more memory than Node gives by itself.
  env: { NODE_OPTIONS: '--max-old-space-size=8192', ...process.env, EXPO_NO_TELEMETRY: '1' },
})
// A terminal sends Ctrl-C to the child as well: wait for it to end instead of leaving it behind.
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
  process.on(signal, () => signal !== 'SIGINT' && child.kill(signal))
}
// npm passes no other signal on: when it was killed, this process has a new parent.
const parent = process.ppid
setInterval(() => process.ppid !== parent && child.kill(), 1000).unref()
child.on('exit', (code, signal) => {
  // The toolkit's own log: what we keep lies in one folder.
  rmSync('.expo', { recursive: true, force: true })
  process.exit(code ?? (signal === 'SIGINT' ? 130 : 1))
})
