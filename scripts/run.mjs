// The way in for `npm start`, `npm test` and the others: checks Node, installs what is missing,
// then runs scripts/<command>.ts. Uses nothing but Node itself, since nothing may be installed yet.
import { spawn } from 'node:child_process'
import { existsSync, mkdirSync, readFileSync, rmSync, statSync, utimes, utimesSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { setTimeout as pause } from 'node:timers/promises'
import { fileURLToPath } from 'node:url'

const root = dirname(dirname(fileURLToPath(import.meta.url)))
process.chdir(root)

const [major, minor, patch] = process.versions.node.split('.').map(Number)
if (major < 20 || (major === 20 && (minor < 19 || (minor === 19 && patch < 4)))) {
  console.error(
    `The wallet needs Node 20.19.4 or newer; this is ${process.version}. Install a newer one from nodejs.org.`,
  )
  process.exit(1)
}

/** Ends what runs now: npm first, then the command. */
let end = () => process.exit(1)
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => end(signal))
// npm passes no other signal than Ctrl-C on: when it was killed, this process has a new parent.
const parent = process.ppid
setInterval(() => process.ppid !== parent && end('SIGTERM'), 1000).unref()

const packagesIn = file => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {})

/** npm lists what it has installed in a file of the same form as the lock. */
const installedList = 'node_modules/.package-lock.json'
const isComplete = () => {
  const installed = packagesIn(installedList)
  return Object.entries(packagesIn('package-lock.json')).every(
    ([path, { version, optional, link }]) =>
      !path.includes('node_modules/') || optional || link || installed[path]?.version === version,
  )
}

/** `.local` may belong to someone else, such as root. */
const inOwnFolder = write => {
  try {
    write()
  } catch (error) {
    console.error(`The wallet can't write to its own folder, ${root}: ${error.message}`)
    process.exit(1)
  }
}

/** Stands while npm works. One left behind tells of an installation that was cut off. */
const mark = '.local/installing'
const isInstalling = () => {
  const touched = statSync(mark, { throwIfNoEntry: false })?.mtimeMs ?? 0
  return Math.abs(Date.now() - touched) < 10_000
}

/** Gives false if another command has begun to install in the meantime. */
const install = async () => {
  // npm takes a package that was unpacked by half for a whole one; only `ci` begins anew.
  const how = existsSync(installedList) && !existsSync(mark) ? ['install', '--no-save'] : ['ci']
  // Two commands that start together both find nothing installed: this stands right before the mark is set.
  if (isInstalling()) return false
  inOwnFolder(() => writeFileSync(mark, ''))
  console.log('Installing packages …')
  const touching = setInterval(() => utimes(mark, new Date(), new Date(), () => {}), 1000)

  const isWindows = process.platform === 'win32'
  const npm = spawn('npm', [...how, '--no-audit', '--no-fund', '--loglevel=error'], {
    stdio: 'inherit',
    shell: isWindows,
    detached: !isWindows,
  })
  /** The mark stays, but nobody waits for it any longer. */
  const giveUp = code => {
    utimesSync(mark, 0, 0)
    process.exit(code)
  }
  end = signal => {
    // At once, with all that it started: asked to end, npm works on for a minute to undo what it did.
    try {
      process.kill(-npm.pid, 'SIGKILL')
    } catch {
      npm.kill('SIGKILL')
    }
    giveUp(signal === 'SIGINT' ? 130 : 1)
  }
  const code = await new Promise(resolve => {
    npm.once('exit', resolve)
    npm.once('error', error => {
      console.error(error.message)
      resolve(1)
    })
  })
  clearInterval(touching)
  if (code !== 0) {
    console.error(
      'npm could not install the packages, for the reason above. Once that is mended, run the command again.',
    )
    // An update that failed by itself has put the earlier packages back: without a network they are all there is.
    // One that has listed everything failed in a later script, and begins anew.
    if (code && how[0] === 'install' && !isComplete()) {
      rmSync(mark, { force: true })
      process.exit(code)
    }
    giveUp(code ?? 1)
  }
  rmSync(mark, { force: true })
  return true
}

inOwnFolder(() => mkdirSync(join('.local', 'cache'), { recursive: true }))
let isInstalled = false
while (!isInstalled) {
  if (isInstalling()) console.log('Another command seems to be installing the packages; waiting for it …')
  while (isInstalling()) await pause(500)
  isInstalled = (!existsSync(mark) && isComplete()) || (await install())
}

const [command, ...args] = process.argv.slice(2)
const child = spawn(process.execPath, ['--import', 'tsx', join('scripts', `${command}.ts`), ...args], {
  stdio: 'inherit',
  // Types and bundles of a large app need more memory than Node gives by itself.
  env: { NODE_OPTIONS: '--max-old-space-size=8192', ...process.env, EXPO_NO_TELEMETRY: '1' },
})
// A terminal sends Ctrl-C to the child as well: wait for it to end instead of leaving it behind.
end = signal => signal !== 'SIGINT' && child.kill(signal)
child.on('exit', (code, signal) => process.exit(code ?? (signal === 'SIGINT' ? 130 : 1)))
