import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { runQuietly, tool } from './processes'

const SOURCES = {
  works: `test('a', () => {})`,
  fails: `test('a', () => { throw new Error('This one fails.') })`,
  neverStarts: `throw new Error('This one never starts.')`,
}

test('each failed file tells why, and a step how far it is', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'progress-'))
  for (const [name, source] of Object.entries(SOURCES)) writeFileSync(join(folder, `${name}.test.js`), source)
  const config = JSON.stringify({
    rootDir: folder,
    transform: {},
    reporters: [resolve('scripts/lib/testProgress.cjs')],
  })
  const { output } = await runQuietly(...tool('jest', '--runInBand', `--config=${config}`), {
    env: { ...process.env, TEST_STEP: 'unit' },
  })
  rmSync(folder, { recursive: true })

  expect(output.match(/\w+\.test\.js\n|This one.*\.$|^unit.*/gm)?.sort()).toEqual([
    'This one fails.',
    'This one never starts.',
    'fails.test.js\n',
    'neverStarts.test.js\n',
    'unit      1 of 3 test files',
    'unit      2 of 3 test files',
  ])
})
