/*
 * Runs the real `run.mjs` as a separate process in a throwaway folder, with a played npm in place
 * of the real one. The tests steer that npm through files: `slow` holds it in the middle of an
 * installation, `offline` makes it fail. It notes each call in `asked`, so the tests can tell from
 * there how often and in which way packages were installed.
 */
import { spawn } from 'node:child_process'
import { chmodSync, cpSync, existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { delimiter, join } from 'node:path'

/**
 * Serves both as the lock and as npm's list of what is installed, so the two agree once the played
 * npm has run. The package is `tsx` because `run.mjs` imports it before the command; the played
 * one prints "started" and exits, so no `scripts/start.ts` is needed.
 */
const list = JSON.stringify({ packages: { 'node_modules/tsx': { version: '1.0.0' } } })

/** Writes down what it is asked for, and lists the package before it is done with it, as npm does. */
const playedNpm = `#!/usr/bin/env node
const fs = require('node:fs')
fs.appendFileSync('asked', process.argv[2] + ' ')
if (fs.existsSync('offline')) process.exit(1)
fs.mkdirSync('node_modules/tsx', { recursive: true })
fs.writeFileSync('node_modules/.package-lock.json', ${JSON.stringify(list)})
process.on('SIGINT', () => {})
const end = () => {
  if (fs.existsSync('slow')) return setTimeout(end, 20)
  fs.writeFileSync('node_modules/tsx/package.json', '{"main":"index.js"}')
  fs.writeFileSync('node_modules/tsx/index.js', 'console.log("started"); process.exit()')
}
end()
`

let folder: string
// `run.mjs` works in the folder above its own, so its copy keeps the mark, the cache and the
// packages inside the temporary folder.
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'run-'))
  mkdirSync(join(folder, 'scripts'))
  cpSync('scripts/run.mjs', join(folder, 'scripts/run.mjs'))
  writeFileSync(join(folder, 'package-lock.json'), list)
  writeFileSync(join(folder, 'npm'), playedNpm)
  chmodSync(join(folder, 'npm'), 0o755)
})
afterEach(() => rmSync(folder, { recursive: true, force: true }))

const start = () => {
  // With the folder first in PATH, `npm` resolves to the played one.
  const env = { ...process.env, PATH: `${folder}${delimiter}${process.env['PATH']}`, NODE_OPTIONS: '' }
  const child = spawn(process.execPath, ['scripts/run.mjs', 'start'], { cwd: folder, env })
  let output = ''
  child.stdout.on('data', (text: Buffer) => (output += text))
  child.stderr.on('data', (text: Buffer) => (output += text))
  return {
    child,
    output: () => output,
    ended: new Promise<string>(resolve => child.once('close', () => resolve(output))),
  }
}
const asked = () => readFileSync(join(folder, 'asked'), 'utf8').trim()
/**
 * Has no limit of its own: a condition that never comes true ends in jest's timeout.
 */
const until = async (holds: () => boolean) => {
  while (!holds()) await new Promise(resolve => setTimeout(resolve, 20))
}

it('installs once, and begins anew after an installation that was cut off', async () => {
  writeFileSync(join(folder, 'slow'), '')
  const first = start()
  // At this moment the list already looks complete while the package has no files yet, so only the
  // mark that is left behind can tell the next start to install again.
  await until(() => existsSync(join(folder, 'node_modules/.package-lock.json')))
  // The played npm ignores SIGINT, so it ends only if `run.mjs` kills it outright.
  first.child.kill('SIGINT')
  // The output closes only once npm has ended too.
  await first.ended
  expect(existsSync(join(folder, 'node_modules/tsx/package.json'))).toBe(false)

  rmSync(join(folder, 'slow'))
  expect(await start().ended).toContain('started')
  expect(await start().ended).toBe('started\n')
  // The second call is `ci` too, though the list exists, because of the mark. The third start
  // called no npm.
  expect(asked()).toBe('ci ci')
})

it('waits for another command that installs', async () => {
  writeFileSync(join(folder, 'slow'), '')
  const first = start()
  // npm is spawned after the mark is set, so once `asked` exists the second command is bound to
  // find the installation under way.
  await until(() => existsSync(join(folder, 'asked')))
  const second = start()
  await until(() => second.output().includes('waiting'))
  rmSync(join(folder, 'slow'))
  expect(await first.ended).toContain('started')
  expect(await second.ended).toMatch(/waiting[^]*started/)
  expect(asked()).toBe('ci')
})

it('keeps the packages that are there when an update fails', async () => {
  await start().ended
  writeFileSync(join(folder, 'offline'), '')
  // The installed 1.0.0 no longer matches the lock, and with a list and no mark `run.mjs` chooses
  // `install` over `ci`.
  writeFileSync(join(folder, 'package-lock.json'), list.replace('1.0.0', '2.0.0'))
  expect(await start().ended).toContain('could not install')
  writeFileSync(join(folder, 'package-lock.json'), list)
  // `offline` still stands, so this start succeeds only because the old packages satisfy the old
  // lock without npm.
  expect(await start().ended).toBe('started\n')
  expect(asked()).toBe('ci install')
})
