import { spawn, type ChildProcess, type SpawnOptions } from 'node:child_process'

const tools = {
  prettier: 'prettier/bin/prettier.cjs',
  tsc: 'typescript/bin/tsc',
  eslint: 'eslint/bin/eslint.js',
  depcruise: 'dependency-cruiser/bin/dependency-cruise.mjs',
  jest: 'jest/bin/jest.js',
  expo: 'expo/bin/cli',
}

/** An installed tool as a program and its words, for the functions below. */
export const tool = (name: keyof typeof tools, ...words: string[]): [string, string[]] => [
  process.execPath,
  [`node_modules/${tools[name]}`, ...words],
]

const running = new Set<ChildProcess>()
const lastWork: (() => unknown)[] = []

/** Ends a program together with everything that it started. */
export const stop = (child: ChildProcess): void => {
  if (child.exitCode !== null || child.pid === undefined) return
  try {
    process.kill(-child.pid, 'SIGTERM')
  } catch {
    child.kill('SIGTERM')
  }
}

/** Adds work that is done before Ctrl-C, or a request to end, ends this process. */
export const beforeEnd = (work: () => unknown): void => void lastWork.push(work)

process.on('exit', () => running.forEach(stop))
let isEnding = false
for (const [signal, number] of [
  ['SIGHUP', 1],
  ['SIGINT', 2],
  ['SIGTERM', 15],
] as const) {
  process.on(signal, () => {
    // A closed terminal sends its signal twice, and a second Ctrl-C ends work that hangs.
    if (isEnding) process.exit(128 + number)
    isEnding = true
    void Promise.allSettled(lastWork.map(async work => work())).then(() => process.exit(128 + number))
  })
}

/** Starts a program in a group of its own, which ends with this process at the latest. */
export const start = (command: string, args: string[], options: SpawnOptions = {}): ChildProcess => {
  const child = spawn(command, args, { stdio: 'inherit', detached: process.platform !== 'win32', ...options })
  running.add(child)
  child.once('exit', () => running.delete(child))
  return child
}

/** Runs a program to its end and gives its exit code. */
export const run = (command: string, args: string[], options: SpawnOptions = {}): Promise<number> =>
  new Promise((resolve, reject) => {
    const child = start(command, args, options)
    child.once('error', reject)
    child.once('exit', code => resolve(code ?? 1))
  })

/** Runs a program quietly; what it printed is given back with its exit code. */
export const runQuietly = async (command: string, args: string[], options: SpawnOptions = {}) => {
  let output = ''
  const child = start(command, args, { stdio: ['ignore', 'pipe', 'pipe'], ...options })
  child.stdout?.on('data', (text: Buffer) => (output += text))
  child.stderr?.on('data', (text: Buffer) => (output += text))
  const code = await new Promise<number>((resolve, reject) => {
    child.once('error', reject)
    child.once('close', exit => resolve(exit ?? 1))
  })
  return { code, output }
}
