// The local network alone, for `npm run dev` and the phones.
import { startFromCommandLine } from '../devnet/src/main'

startFromCommandLine().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error)
  process.exit(1)
})
