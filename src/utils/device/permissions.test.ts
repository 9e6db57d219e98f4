/*
 * Runs the location permission helpers against a fake platform whose state, answers and recorded
 * requests are set by hand.
 */
import { device } from '@/platform/testing/device'
import { fakePermissions } from '@/platform/testing/permissions'
import { checkPermission, ENUM_RESULT_PERMISSION, locationPermission } from './permissions'

test.each([
  ['ios', ['locationAlways', 'locationWhenInUse']],
  ['android', ['locationCoarse']],
] as const)('asks for the location on %s only when told to', async (os, asked) => {
  device.os = os
  // The fake is shared between the cases, so its state and its record are cleared first.
  fakePermissions.state = {}
  fakePermissions.requested = []
  expect(await checkPermission()).toBe(ENUM_RESULT_PERMISSION.DENIED.CODE)
  // Checking must not bring up a question to the user.
  expect(fakePermissions.requested).toEqual([])
  fakePermissions.answer = 'blocked'
  expect(await locationPermission()).toBe(false)
  fakePermissions.answer = 'granted'
  fakePermissions.requested = []
  expect(await locationPermission()).toBe(true)
  // On iOS both requests go out, in this order, even when the first is already granted.
  expect(fakePermissions.requested).toEqual(asked)
  expect(await checkPermission()).toBe(ENUM_RESULT_PERMISSION.GRANTED.CODE)
})

test('on iOS a grant for the time of use is enough', async () => {
  device.os = 'ios'
  // The blocked "always" state must not hide the grant, which is why the time of use is checked
  // first.
  fakePermissions.state = { locationAlways: 'blocked', locationWhenInUse: 'granted' }
  expect(await checkPermission()).toBe(ENUM_RESULT_PERMISSION.GRANTED.CODE)
})
