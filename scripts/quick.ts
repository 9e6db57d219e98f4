// npm run quick: types, and the tests of what changed since the last commit. Takes seconds.
import { run } from './lib/processes'

const main = async () => {
  const types = await run('npx', ['tsc', '--noEmit'])
  const tests = await run('npx', ['jest', '--selectProjects', 'app', 'node', '--onlyChanged', '--passWithNoTests'])
  process.exit(types || tests)
}

void main()
