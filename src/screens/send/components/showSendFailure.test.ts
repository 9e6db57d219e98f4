/*
 * Checks that after a send that may have gone out, its own message stays the only toast although a
 * network error follows.
 */
import { MaybeSentError } from 'chain-sdk'
import { noAnswer } from 'chain-sdk/src/chain/http'
import { ExHandler } from '@/errors/ExHandler'
import { setToastHost } from '@/services/toast'
import { showSendFailure } from './showSendFailure'

test('a send in doubt is told in its own words, which a failed reload does not replace', () => {
  // The clock stands still, so both errors fall in the same instant.
  jest.useFakeTimers()
  const toasts: string[] = []
  setToastHost(({ message }) => toasts.push(message))
  const doubt = new MaybeSentError('tx')
  showSendFailure(doubt)
  new ExHandler(noAnswer('The network')).showErrorToast()
  expect(toasts).toEqual([doubt.message])
})
