/*
 * Plays scripted update runs through a mounted `AppUpdater` and looks at its dialogs, the log in
 * the store and the two static members. The order of the tests matters: the shown news and a
 * declined update are kept in module variables, which neither a new store nor a new mount resets.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderInScreen } from '@/components/testing/renderInScreen'
import { updateService } from '@/platform/testing/updates'
import { performanceSelector } from '@/screens/settings/state/performanceSlice'
import { actionToggleBackupAllKeys } from '@/screens/settings/state/settingSlice'
import { createAppStore } from '@/store/testing/createAppStore'
import AppUpdater from './AppUpdater'

const show = async (script: typeof updateService.script, isReminderOn = true) => {
  updateService.script = script
  const store = createAppStore()
  store.dispatch(actionToggleBackupAllKeys(isReminderOn))
  const app = renderInScreen(<AppUpdater />, { store, otherScreens: ['BackupKeys'] })
  // Lets the check that starts on mount get through its script before anything is looked up.
  await act(async () => {})
  return { app, store }
}

const reminder = () => screen.queryByText('Updated new version')

// The three run in one process: what it remembers of the first holds for the next.

test('the reminder to back up waits while an update is under way, and goes for good with the way to the backup', async () => {
  const { app, store } = await show(['checking', 'downloading', { receivedBytes: 1, totalBytes: 3 }])
  expect(reminder()).toBeNull()
  // The percentage is rounded down: 1 of 3 bytes is 33.33, logged as 33.
  expect(performanceSelector(store.getState()).data.map(({ desc }) => desc)).toEqual([
    '[CODE_PUSH] Checking for update.',
    '[CODE_PUSH] Downloading package.',
    '{"percent":33,"progress":{"receivedBytes":1,"totalBytes":3}}',
  ])
  app.unmount()

  // The error sets `downloading` back to false, and only then can the reminder appear.
  const failed = await show(['downloading', 'error', new Error('offline')])
  fireEvent.press(screen.getByText('Go to backup'))
  expect(reminder()).toBeNull()
  expect(failed.store.getState().setting.toggleBackupAllKeys).toBe(false)
  await screen.findByText('screen BackupKeys')
})

test('the first start of an update says once what is new, before any reminder', async () => {
  updateService.metadata = { isFirstRun: true, description: 'Faster lists', appVersion: '5.1.0' }
  const { app } = await show(['upToDate'])
  screen.getByText('Faster lists')
  expect(reminder()).toBeNull()
  expect(AppUpdater.appVersion).toBe('5.1.0')
  fireEvent.press(screen.getByLabelText('Close'))
  expect(reminder()).toBeTruthy()
  app.unmount()
  // The metadata still tells of a first run, so only the module's memory keeps the news away.
  await show(['upToDate'])
  expect(screen.queryByText('Faster lists')).toBeNull()
})

test('an update that was turned down is not offered again in this run', async () => {
  await show(['awaitingUser', 'ignored'], false)
  // The mounted updater has put its own check behind `AppUpdater.update`. That check returns
  // before it reaches the service, so the count must not move.
  const before = updateService.synchronised
  AppUpdater.update()
  expect(updateService.synchronised).toBe(before)
})
