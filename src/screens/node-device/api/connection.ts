import { http } from '@/platform/http'
import { internetProbe, speedTestFile } from '@/settings'

const TEST_FILE_BYTES = 12_000_000
const MEGABYTE = 1_048_576

export interface BandwidthResult {
  metric: 'MBps'
  speed: number
  /** In seconds. */
  duration: number
}

/** Times the download of the test file; rejects as the download does. */
export const checkBandWidth = async (url = speedTestFile): Promise<BandwidthResult> => {
  const start = Date.now()
  await http.get(url, { timeout: 45_000, responseType: 'blob' })
  const duration = (Date.now() - start) / 1000
  return { metric: 'MBps', speed: TEST_FILE_BYTES / (MEGABYTE * duration), duration }
}

/** Rejects only when no answer comes: a refusal, too, shows that the internet is there. */
export const apiProbeInternet = async (): Promise<void> => {
  await http.get(internetProbe, { timeout: 10_000, validateStatus: () => true })
}
