// npm run bench [name …]: a table for people, not a test. Each scripts/bench/<name>.bench.ts gives rows.
import { readdirSync } from 'node:fs'
import type { Row } from './bench/row'

/**
 * Runs the chosen benches one after another, so none competes with another for the machine, and
 * holds back the table until the last one has given its rows.
 */
const main = async () => {
  const named = process.argv.slice(2)
  const names = readdirSync('scripts/bench')
    .filter(file => file.endsWith('.bench.ts'))
    .map(file => file.replace('.bench.ts', ''))
    .filter(name => !named.length || named.includes(name))

  const rows: Row[] = []
  for (const name of names) {
    console.log(`${name} …`)
    const module = (await import(`./bench/${name}.bench.ts`)) as { default: () => Promise<Row[]> }
    rows.push(...(await module.default()))
  }
  console.table(
    rows.map(({ what, measured, yardstick, wanted, good }) => ({
      what,
      measured,
      yardstick,
      wanted,
      '': good ? '' : 'too much',
    })),
  )
  // Ends the process even if a bench has left something open. The code is 0 also when a row says
  // "too much"; just a thrown error gives 1.
  process.exit(0)
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error)
  process.exit(1)
})
