import { fork, type ChildProcess } from 'node:child_process'
import { join } from 'node:path'
import type { Controls } from '../controls'

const nextWord = (child: ChildProcess) =>
  new Promise<void>((resolve, reject) => {
    child.once('message', () => resolve())
    child.once('exit', () => reject(new Error('The local network has ended by itself.')))
  })

/** The local network in a process of its own, which gets no chance to tidy up when it ends. */
export const killableDevnet = (url: string, folder: string) => {
  const children = new Set<ChildProcess>()
  const kill = async (child?: ChildProcess) => {
    if (!child || !children.has(child)) return
    await new Promise(resolve => child.once('exit', resolve).kill('SIGKILL'))
  }
  let running: ChildProcess | undefined

  return {
    /** Loads the next process, which takes seconds. Gives what kills the running one and puts this in its place. */
    successor: async () => {
      const child = fork(join(__dirname, 'devnetChild.ts'), { execArgv: ['--import', 'tsx'] })
      children.add(child.once('exit', () => children.delete(child)))
      await nextWord(child)
      return async () => {
        await kill(running)
        running = child
        child.send({ port: Number(new URL(url).port), folder, blockTime: 0, controls: true })
        await nextWord(child)
      }
    },
    control: async <Name extends keyof Controls>(name: Name, ...values: Parameters<Controls[Name]>) => {
      const post = () => fetch(`${url}/controls/${name}`, { method: 'POST', body: JSON.stringify(values) })
      // The first try may take a connection to the process that was killed.
      const response = await post().catch(post)
      const answer = await response.text()
      if (!response.ok) throw new Error(answer)
    },
    kill: () => Promise.all([...children].map(kill)),
  }
}
