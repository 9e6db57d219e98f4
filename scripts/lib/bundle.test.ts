import { spawn } from 'node:child_process'
import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { pathToFileURL } from 'node:url'

/** Notes that it was asked, and writes a page once `go` is there; or fails if `broken` is. Ends with the test's folder. */
const playedToolkit = `
const fs = require('node:fs')
const folder = process.argv[process.argv.indexOf('--output-dir') + 1]
fs.mkdirSync(folder)
fs.appendFileSync('asked', 'x')
const end = () => {
  if (!fs.existsSync('asked')) process.exit(1)
  if (!fs.existsSync('go')) return setTimeout(end, 20)
  if (fs.existsSync('broken')) {
    fs.rmSync('broken')
    process.exit(1)
  }
  fs.writeFileSync(folder + '/index.html', 'wallet')
}
end()
`

let folder: string
const inFolder = (name: string) => join(folder, name)
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'bundle-'))
  mkdirSync(inFolder('node_modules/expo/bin'), { recursive: true })
  writeFileSync(inFolder('node_modules/expo/bin/cli'), playedToolkit)
})
afterEach(() => rmSync(folder, { recursive: true, force: true }))

const start = () => {
  const url = (path: string) => pathToFileURL(resolve(path)).href
  const work = `import('${url('scripts/lib/bundle.ts')}').then(file => (file.bundle ?? file.default.bundle)('web'))`
  const child = spawn(process.execPath, ['--import', url('node_modules/tsx/dist/loader.mjs'), '-e', work], {
    cwd: folder,
  })
  let output = ''
  child.stdout.on('data', (text: Buffer) => (output += text))
  return {
    kill: () => child.kill('SIGKILL'),
    isWaiting: () => output.includes('waiting'),
    ended: new Promise(done => child.once('close', done)),
  }
}
const until = async (holds: () => boolean) => {
  while (!holds()) await new Promise(done => setTimeout(done, 20))
}

/** Of two commands the second begins while the first one builds. */
const startTwo = async () => {
  const first = start()
  await until(() => existsSync(inFolder('asked')))
  const second = start()
  await until(second.isWaiting)
  return [first, second] as const
}

it.each([
  ['takes what another command builds meanwhile', () => {}, 0, 'x'],
  ['builds itself what another command failed to', () => writeFileSync(inFolder('broken'), ''), 1, 'xx'],
])('%s', async (_, prepare, firstCode, asked) => {
  prepare()
  const [first, second] = await startTwo()
  writeFileSync(inFolder('go'), '')
  expect([await first.ended, await second.ended]).toEqual([firstCode, 0])
  expect(readFileSync(inFolder('.local/web/index.html'), 'utf8')).toBe('wallet')
  expect(readFileSync(inFolder('asked'), 'utf8')).toBe(asked)
})

it('takes over from a command that was killed', async () => {
  const [first, second] = await startTwo()
  first.kill()
  await until(() => readFileSync(inFolder('asked'), 'utf8') === 'xx')
  writeFileSync(inFolder('go'), '')
  expect(await second.ended).toBe(0)
  expect(readFileSync(inFolder('.local/web/index.html'), 'utf8')).toBe('wallet')
})
