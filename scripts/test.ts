// npm test [name …]: runs everything, or only the named steps.
import { existsSync, readFileSync, rmSync } from 'node:fs'
import { bundle } from './lib/bundle'
import { findChromium } from './lib/chromium'
import { compilePhoneScript } from './lib/phoneScript'
import { runQuietly, tool } from './lib/processes'

interface Count {
  passed: number
  failed: number
}

interface Report {
  numPassedTests: number
  numFailedTests: number
  numPendingTests: number
  numRuntimeErrorTestSuites: number
}

/** A check that passes or fails as a whole, and tells why. */
const check = async (...[program, words]: ReturnType<typeof tool>): Promise<Count> => {
  const { code, output } = await runQuietly(program, words)
  if (code === 0) return { passed: 1, failed: 0 }
  console.log(output)
  return { passed: 0, failed: 1 }
}

const jest = async (step: string, projects = [step]): Promise<Count> => {
  const file = `.local/cache/jest-${step}.json`
  rmSync(file, { force: true })
  const words = ['--silent', '--json', `--outputFile=${file}`, '--reporters=./scripts/lib/testProgress.cjs']
  const { code, output } = await runQuietly(...tool('jest', ...words, '--selectProjects', ...projects), {
    // The reporter writes to the first output, jest itself to the second.
    stdio: ['ignore', 'inherit', 'pipe'],
    env: { ...process.env, TEST_STEP: step },
  })
  if (!existsSync(file)) {
    console.log(output)
    return { passed: 0, failed: 1 }
  }
  const report = JSON.parse(readFileSync(file, 'utf8')) as Report
  if (report.numPendingTests) console.log(`${report.numPendingTests} tests were skipped.`)
  const failed = report.numFailedTests + report.numRuntimeErrorTestSuites
  return { passed: report.numPassedTests, failed: failed || (code === 0 ? 0 : 1) }
}

/** The phone's own compiler must take the script, and a played phone runs it. */
const onPhone = async (platform: 'android' | 'ios'): Promise<Count> => {
  await bundle(platform)
  const compiling = compilePhoneScript(platform).then(
    () => ({ passed: 1, failed: 0 }),
    () => ({ passed: 0, failed: 1 }),
  )
  const [script, journeys] = await Promise.all([compiling, jest(platform)])
  return { passed: script.passed + journeys.passed, failed: script.failed + journeys.failed }
}

const steps: Record<string, () => Promise<Count>> = {
  types: () => check(...tool('tsc', '--noEmit')),
  // No cache: rules that read types judge a file by others too, and the cache sees only the file itself change.
  lint: () => check(...tool('eslint', '.')),
  format: () => check(...tool('prettier', '--check', '.', '--cache', '--cache-location', '.local/cache/prettier')),
  imports: () => {
    const roots = ['src', 'index.ts', 'chain-sdk', 'devnet', 'journeys/gallery/index.tsx']
    return check(...tool('depcruise', '--config', '.dependency-cruiser.cjs', ...roots))
  },
  unit: () => jest('unit', ['app', 'node']),
  web: async () => {
    await bundle('web')
    return { passed: 1, failed: 0 }
  },
  android: () => onPhone('android'),
  ios: () => onPhone('ios'),
  journeys: async () => {
    await bundle('web')
    await bundle('web', { entry: 'journeys/gallery/index.tsx', folder: 'gallery' })
    return jest('journeys')
  },
}

/** Those of a row run together: most of them keep only one processor busy. */
const rows = [['types', 'lint', 'format', 'imports', 'web'], ['unit'], ['android', 'ios'], ['journeys']]
const inBrowser = ['android', 'ios', 'journeys']

const runStep = async (name: string): Promise<Count> => {
  const began = Date.now()
  const count = await steps[name]!().catch((error: unknown) => {
    console.error(error instanceof Error ? error.message : error)
    return { passed: 0, failed: 1 }
  })
  const seconds = ((Date.now() - began) / 1000).toFixed(0)
  console.log(`${name.padEnd(9)} ${count.failed ? 'FAILED' : 'passed'}  (${count.passed + count.failed}, ${seconds} s)`)
  return count
}

const main = async () => {
  const named = process.argv.slice(2)
  const unknown = named.find(name => !(name in steps))
  if (unknown) throw new Error(`There is no step "${unknown}". Steps: ${Object.keys(steps).join(', ')}.`)
  // First, since a missing browser should be told before minutes of work.
  if (!named.length || named.some(name => inBrowser.includes(name))) process.env['CHROMIUM_PATH'] = findChromium()

  const total: Count = { passed: 0, failed: 0 }
  for (const row of rows) {
    const wanted = row.filter(name => !named.length || named.includes(name))
    if (wanted.length) console.log(`${wanted.join(', ')} …`)
    const counts = await Promise.all(wanted.map(runStep))
    for (const { passed, failed } of counts) {
      total.passed += passed
      total.failed += failed
    }
  }
  console.log(`${total.passed} passed, ${total.failed} failed`)
  process.exit(total.failed ? 1 : 0)
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error)
  process.exit(1)
})
