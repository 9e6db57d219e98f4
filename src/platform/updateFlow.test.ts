/*
 * Runs the update flow against a scripted source, with doubles for dialogs and for the app's
 * state. `start` builds a flow with its own state for each test, `check` begins a synchronisation
 * without waiting for it, and `answer` presses a button once a dialog is there. The order matters:
 * a test must answer the dialog before it awaits the end of the check.
 */
import { render } from '@testing-library/react-native'
import { createElement } from 'react'
import { pressAlertButton, shownAlerts } from './testing/alert'
import { moveAppTo } from './testing/appState'
import { createUpdates, type FoundUpdate, type UpdateSource } from './updateFlow'
import type { UpdateOptions, UpdateStatus } from './updateTypes'

const mayRestart = jest.fn(() => true)
const options: UpdateOptions = {
  mayRestart,
  updateDialog: { optionalInstallButtonLabel: 'Update' },
  checkFrequency: 'onAppStart',
  installMode: 'onNextSuspend',
  mandatoryInstallMode: 'immediate',
  minimumBackgroundDuration: 120,
}

const start = (found?: FoundUpdate, download: UpdateSource['download'] = async () => {}) => {
  const install = jest.fn()
  const updates = createUpdates({
    runningId: 'running',
    find: async () => found,
    download,
    install,
    metadata: async () => null,
  })
  // Returns at once; `statuses` keeps filling while the check runs, and `ended` settles with it.
  const check = () => {
    const statuses: UpdateStatus[] = []
    return { statuses, ended: updates.synchronise(options, status => statuses.push(status)) }
  }
  return { updates, install, check }
}

const answer = async (button: string) => {
  // The dialog appears only after some promises have settled; setImmediate gives them their turn
  // between two looks.
  while (!shownAlerts.length) await new Promise(resolve => setImmediate(resolve))
  pressAlertButton(button)
}

afterEach(() => jest.restoreAllMocks())

test('an optional update waits until the app was away for long enough', async () => {
  const now = jest.spyOn(Date, 'now').mockReturnValue(0)
  const { check, install } = start({ id: 'a', isMandatory: false })
  const first = check()
  const second = check()
  await answer('Update')
  await Promise.all([first.ended, second.ended])
  expect(first.statuses).toEqual(['checking', 'awaitingUser', 'downloading', 'installing', 'installed'])
  expect(second.statuses).toEqual(['alreadyRunning'])

  moveAppTo('background')
  // 119 seconds away is one short of the 120 in the options.
  now.mockReturnValue(119_000)
  moveAppTo('active')
  expect(install).not.toHaveBeenCalled()
  moveAppTo('background')
  // Away from 119 to 240 seconds, so 121: long enough, and only `mayRestart` holds the
  // installation back.
  now.mockReturnValue(240_000)
  mayRestart.mockReturnValueOnce(false) // a payment still runs
  moveAppTo('active')
  expect(install).not.toHaveBeenCalled()
  // False at the moment of leaving, so the flow notes no time and the return can't install,
  // however long the absence.
  mayRestart.mockReturnValue(false)
  moveAppTo('background')
  mayRestart.mockReturnValue(true) // it ended meanwhile, and nobody has seen how
  now.mockReturnValue(360_000)
  moveAppTo('active')
  expect(install).not.toHaveBeenCalled()
  moveAppTo('background')
  // Exactly 120 seconds after 360, which is enough: only a shorter absence is turned down.
  now.mockReturnValue(480_000)
  moveAppTo('active')
  expect(install).toHaveBeenCalledTimes(1)
})

test.each(['the root’s check', 'a later one'])(
  'a mandatory update that %s finds is there when it is announced, and waits for payments',
  async which => {
    const download = jest.fn(async () => {})
    const { updates, check, install } = start({ id: 'a', isMandatory: true }, download)
    // The first question after the download gets a no, so the flow asks again a second later. At
    // 500 ms the download is done but no dialog shows; at about 1200 ms it does.
    mayRestart.mockReturnValueOnce(false)
    if (which === 'a later one') void check()
    else render(createElement(updates.withUpdates(options)(() => null)))
    await new Promise(resolve => setTimeout(resolve, 500))
    expect([download.mock.calls.length, shownAlerts.length]).toEqual([1, 0])

    await new Promise(resolve => setTimeout(resolve, 700))
    expect(shownAlerts[0]?.buttons).toHaveLength(1)
    mayRestart.mockReturnValueOnce(false) // a payment began just before the dialog showed
    await answer('Continue')
    expect(install).not.toHaveBeenCalled()
    // The no that followed the first press sent the flow round its loop, so the dialog has to be
    // answered a second time.
    await answer('Continue')
    await new Promise(resolve => setImmediate(resolve))
    expect(install).toHaveBeenCalledTimes(1)
  },
)

test('nothing is downloaded when the user says no, and a failure ends in "error"', async () => {
  const download = jest.fn().mockRejectedValue(new Error('cut off'))
  const { check, install } = start({ id: 'a', isMandatory: false }, download)
  const refused = check()
  await answer('Ignore')
  await refused.ended
  expect(refused.statuses.at(-1)).toBe('ignored')
  expect(download).not.toHaveBeenCalled()

  // The refusal ended the first check, so this one runs in full and asks again.
  const failed = check()
  await answer('Update')
  await expect(failed.ended).rejects.toThrow('cut off')
  expect(failed.statuses.at(-1)).toBe('error')
  expect(install).not.toHaveBeenCalled()
})

test('the running update isn’t installed again, though the service still offers it', async () => {
  // The id equals the `runningId` that `start` sets, which ends the check even for a mandatory
  // update.
  const { check, install } = start({ id: 'running', isMandatory: true })
  const { statuses } = check()
  await new Promise(resolve => setImmediate(resolve))
  expect(statuses).toEqual(['checking', 'upToDate'])
  expect(install).not.toHaveBeenCalled()
})

test('a check that meets the root’s own follows it, and hears its own answer', async () => {
  const { updates, check } = start()
  render(createElement(updates.withUpdates(options)(() => null)))
  // Started while the root's check is still under way, it waits for that one; otherwise it would
  // hear "alreadyRunning".
  const { statuses, ended } = check()
  await ended
  expect(statuses).toEqual(['checking', 'upToDate'])
})
