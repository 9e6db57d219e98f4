import { isMaybeSent } from 'chain-sdk'
import Toast from '@/components/toast/Toast'
import { MESSAGES } from '@/constants/messages'
import { ExHandler } from '@/errors/ExHandler'

/** The one toast of a failed send or unshield. After "may have been sent" the caller empties its form. */
export const showSendFailure = (error: unknown, fallback = 'Something went wrong. Please try again.'): void => {
  const message = (error as Error | undefined)?.message
  if (message === MESSAGES.NOT_ENOUGH_NETWORK_FEE) Toast.showError(message)
  else new ExHandler(error, fallback).showErrorToast(!isMaybeSent(error))
}
