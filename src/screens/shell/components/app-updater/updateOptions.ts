import type { UpdateOptions } from '@/platform/updateTypes'
import { mayRestart } from '@/services/restartHold'

/** How the app's script is replaced without a release in the store. */
export const updateOptions: UpdateOptions = {
  checkFrequency: 'onAppStart',
  installMode: 'onNextSuspend',
  mandatoryInstallMode: 'immediate',
  minimumBackgroundDuration: 120,
  mayRestart,
}
