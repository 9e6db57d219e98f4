/*
 * Tests the journeys' environment by running Jest within a test. Small test files are written to a
 * temporary folder, a separate Jest runs them in that environment, and the statuses in its JSON
 * report are compared with the expected ones by file name.
 */
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { basename, join, resolve } from 'node:path'
import { runQuietly, tool } from '../scripts/lib/processes'

const folder = mkdtempSync(join(tmpdir(), 'quorlan-journey-'))
afterAll(() => rmSync(folder, { recursive: true }))

interface Report {
  testResults: { name: string; status: string; assertionResults: { status: string }[] }[]
}

const FAILS = '() => { throw new Error() }'
/**
 * Makes four tests: `a` passes, `b` fails twice and `c` passes. In a journey the first `b` ends
 * it, so the second `b` and `c` become pending.
 */
const TESTS = `test('a', () => {}); test.each([1, 2])('b', ${FAILS}); test('c', () => {})`
const SOURCES = {
  journey: TESTS,
  block: `describe('', () => { ${TESTS} }); test('d', () => {})`,
  noStart: `beforeAll(${FAILS}); ${TESTS}`,
  freshStarts: `beforeEach(() => {}); ${TESTS}`,
  concurrent: TESTS.replaceAll('test', 'test.concurrent'),
  retried: `jest.retryTimes(1); ${TESTS}`,
}

test('a failure skips the tests that go on from it, and no others', async () => {
  for (const [name, source] of Object.entries(SOURCES)) writeFileSync(join(folder, `${name}.test.js`), source)
  // The root lies outside the project, so the environment and the transform are given as absolute
  // paths, resolved from the directory where the tests are started.
  const config = JSON.stringify({
    rootDir: folder,
    testEnvironment: resolve('journeys/environment.ts'),
    transform: { '\\.ts$': [resolve('node_modules/babel-jest'), { configFile: resolve('babel.config.js') }] },
  })
  const file = join(folder, 'report.json')
  await runQuietly(...tool('jest', '--runInBand', '--json', `--outputFile=${file}`, `--config=${config}`))

  const { testResults } = JSON.parse(readFileSync(file, 'utf8')) as Report
  // The file's own status comes first, then one for each test: "failed passed failed pending
  // pending" is a failed file with four tests.
  const outcomes = testResults.map(({ name, status, assertionResults }) => [
    basename(name, '.test.js'),
    [status, ...assertionResults.map(test => test.status)].join(' '),
  ])
  expect(Object.fromEntries(outcomes)).toEqual({
    journey: 'failed passed failed pending pending',
    block: 'failed passed failed pending pending pending',
    noStart: 'failed failed pending pending pending',
    freshStarts: 'failed passed failed failed passed',
    concurrent: 'failed passed failed failed passed',
    retried: 'failed passed failed failed passed',
  })
})
