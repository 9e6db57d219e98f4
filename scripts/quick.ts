// npm run quick: types, and the tests of what changed since the last commit. Takes seconds.
import { run, tool } from './lib/processes'

const main = async () => {
  const codes = await Promise.all([
    run(...tool('tsc', '--noEmit')),
    run(...tool('jest', '--selectProjects', 'app', 'node', '--onlyChanged', '--passWithNoTests')),
  ])
  process.exit(Math.max(...codes))
}

void main()
