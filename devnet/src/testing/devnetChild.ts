import { startDevnet, type DevnetOptions } from '../index'

// The program of `killableDevnet`. It says when it is loaded, and starts the network when it gets the options.

process.once('disconnect', () => process.exit())
process.once('message', (options: DevnetOptions) => {
  startDevnet(options).then(
    () => process.send!('listening'),
    (error: unknown) => {
      console.error(error)
      process.exit(1)
    },
  )
})
process.send!('loaded')
