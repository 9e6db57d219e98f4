import { spawn, type ChildProcess, type SpawnOptions } from 'node:child_process'

const running = new Set<ChildProcess>()

const stopAll = () => running.forEach(child => stop(child))

/** Ends a program together with everything that it started. */
export const stop = (child: ChildProcess): void => {
  if (child.exitCode !== null || child.pid === undefined) return
  try {
    process.kill(-child.pid, 'SIGTERM')
  } catch {
    child.kill('SIGTERM')
  }
}

/** Starts a program in a group of its own, which ends with this process at the latest. */
export const start = (command: string, args: string[], options: SpawnOptions = {}): ChildProcess => {
  if (running.size === 0) {
    process.on('exit', stopAll)
    for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.once(signal, () => process.exit(0))
  }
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
  const child = start(command, args, { ...options, stdio: ['ignore', 'pipe', 'pipe'] })
  child.stdout?.on('data', (text: Buffer) => (output += text))
  child.stderr?.on('data', (text: Buffer) => (output += text))
  const code = await new Promise<number>((resolve, reject) => {
    child.once('error', reject)
    child.once('close', exit => resolve(exit ?? 1))
  })
  return { code, output }
}
