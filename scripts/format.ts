// npm run format [path …]: writes the files as the formatter wants them; all of them when none is named.
import { run, tool } from './lib/processes'

const named = process.argv.slice(2)
const paths = named.length ? named : ['.']

void run(...tool('prettier', '--write', '--log-level=warn', '--ignore-unknown', ...paths)).then(code =>
  process.exit(code),
)
