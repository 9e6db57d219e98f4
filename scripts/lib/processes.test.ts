import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { resolve } from 'node:path'
import { pathToFileURL } from 'node:url'

it('ends what it started, also when its last work hangs and a second signal comes', async () => {
  const work = `import('${pathToFileURL(resolve('scripts/lib/processes.ts')).href}').then(file => {
    const { beforeEnd, start } = file.default ?? file
    beforeEnd(() => new Promise(() => console.log('ending')))
    start(process.execPath, ['-e', 'console.log("started"); setTimeout(() => console.log("left behind"), 5000)'])
  })`
  const child = spawn(process.execPath, ['--import', 'tsx', '-e', work])
  let output = ''
  child.stdout.on('data', (text: Buffer) => (output += text))
  await once(child.stdout, 'data')
  child.kill('SIGHUP')
  await once(child.stdout, 'data')
  child.kill('SIGHUP')
  // The output closes only once all have ended.
  expect(await once(child, 'close')).toEqual([129, null])
  expect(output).toBe('started\nending\n')
})
