import { openDatabase } from './keyValueStore.web'
import { askForTurn } from './onlyRun.web'

// The browser grants the lock and opens the database while the first script still runs. Nothing is read yet.
if (window.top === window) {
  askForTurn()
  openDatabase().catch(() => undefined) // the first read tries again, and reports it
}
