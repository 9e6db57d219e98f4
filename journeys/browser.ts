import './disposal'
import { chromium, type Browser, type LaunchOptions } from 'playwright-core'
import { findChromium } from '../scripts/lib/chromium'

/** A quiet Chromium, to which some names lead where they are told to: "MAP wallet.test 127.0.0.1". */
export const launchBrowser = (names: string, options: LaunchOptions = {}): Promise<Browser> =>
  chromium.launch({
    executablePath: findChromium(),
    args: [
      `--host-resolver-rules=${names}`,
      '--disable-quic',
      '--no-first-run',
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
    ],
    ...options,
  })
