// npm test [name …]: runs everything, or only the named steps.
import { existsSync, readFileSync, rmSync } from 'node:fs'
import { bundle } from './lib/bundle'
import { findChromium } from './lib/chromium'
import { run, runQuietly } from './lib/processes'

interface Count {
  passed: number
  failed: number
}

const check = async (command: string, args: string[]): Promise<Count> => {
  const { code, output } = await runQuietly(command, args)
  if (code === 0) return { passed: 1, failed: 0 }
  console.log(output)
  return { passed: 0, failed: 1 }
}

const jest = async (projects: string[]): Promise<Count> => {
  const report = `.local/jest-${projects.join('-')}.json`
  rmSync(report, { force: true })
  const code = await run('npx', ['jest', '--selectProjects', ...projects, '--json', `--outputFile=${report}`, '--silent'], {
    stdio: ['ignore', 'ignore', 'inherit'],
  })
  if (!existsSync(report)) return { passed: 0, failed: 1 }
  const result = JSON.parse(readFileSync(report, 'utf8')) as {
    numPassedTests: number
    numFailedTests: number
    numRuntimeErrorTestSuites: number
  }
  const failed = result.numFailedTests + result.numRuntimeErrorTestSuites
  return { passed: result.numPassedTests, failed: failed || (code === 0 ? 0 : 1) }
}

const bundled = async (platform: 'web' | 'android' | 'ios'): Promise<Count> => {
  await bundle(platform)
  return { passed: 1, failed: 0 }
}

const steps: Record<string, () => Promise<Count>> = {
  types: () => check('npx', ['tsc', '--noEmit']),
  lint: () => check('npm', ['run', '--silent', 'lint']),
  unit: () => jest(['app', 'node']),
  web: () => bundled('web'),
  android: () => bundled('android'),
  ios: () => bundled('ios'),
  journeys: async () => {
    process.env['CHROMIUM_PATH'] = findChromium()
    await bundle('web')
    return jest(['journeys'])
  },
}

const main = async () => {
  const named = process.argv.slice(2)
  const unknown = named.find(name => !(name in steps))
  if (unknown) throw new Error(`There is no step "${unknown}". Steps: ${Object.keys(steps).join(', ')}.`)

  const total: Count = { passed: 0, failed: 0 }
  for (const name of named.length ? named : Object.keys(steps)) {
    const began = Date.now()
    let count: Count
    try {
      count = await steps[name]!()
    } catch (error) {
      console.error(error instanceof Error ? error.message : error)
      count = { passed: 0, failed: 1 }
    }
    total.passed += count.passed
    total.failed += count.failed
    const seconds = ((Date.now() - began) / 1000).toFixed(0)
    console.log(`${name.padEnd(9)} ${count.failed ? 'FAILED' : 'passed'}  (${count.passed + count.failed}, ${seconds} s)`)
  }
  console.log(`${total.passed} passed, ${total.failed} failed`)
  process.exit(total.failed ? 1 : 0)
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error)
  process.exit(1)
})
