/*
 * Passes network failures and a `MaybeSentError` through `ExHandler` and reads the text that last
 * reached the mocked `showError`. The order matters: "try again" shows at first, gives way to the
 * doubt, and shows again once that has had its time.
 */
import { MaybeSentError } from 'chain-sdk'
import { noAnswer } from 'chain-sdk/src/chain/http'
import { CustomError } from './CustomError'
import { ErrorCode } from './ErrorCode'
import { ExHandler } from './ExHandler'
import { userMessages } from './userMessages'

test('"may have been sent" is not replaced by the failed reloads behind it, until it could be read', () => {
  jest.useFakeTimers()
  const shown = jest.spyOn(userMessages, 'showError').mockImplementation(() => {})
  const onScreenAfter = (error: Error) => {
    new ExHandler(error).showErrorToast()
    return shown.mock.lastCall?.[0]
  }

  expect(onScreenAfter(noAnswer('The network'))).toMatch(/try again/)
  onScreenAfter(new MaybeSentError('id'))
  expect(onScreenAfter(noAnswer('The network'))).toMatch(/may have been sent/)
  expect(onScreenAfter(new CustomError(ErrorCode.network_make_request_failed))).toMatch(/may have been sent/)
  // The fake timers move `performance.now()` as well, so 8000 ms passes the 7000 ms during which
  // the doubt is protected.
  jest.advanceTimersByTime(8000)
  expect(onScreenAfter(noAnswer('The network'))).toMatch(/try again/)
})
