import { useCallback } from 'react'
import { removeAllSpace, standardizedAddress } from '@/components/form/addressText'
import { selectFieldValue } from '@/components/form/state/formSelectors'
import { change, focus } from '@/components/form/state/formSlice'
import { readText } from '@/platform/clipboard'
import { excuteWithTimeout } from '@/utils/async/wait'
import { useAppDispatch, type Thunk } from '@/utils/store/state'

export type ChangeField = (value: unknown, field: string) => void

/** A browser may wait for the user's permission for ever. */
const CLIPBOARD_SECONDS = 0.2

/** An address without white space and, when it was pasted, without the query of a payment link. Never rejects. */
export const handleStandardizedAddress = async (value: string): Promise<string> => {
  const copied = await excuteWithTimeout(readText(), CLIPBOARD_SECONDS).catch(() => '')
  return copied && value.includes(copied) ? standardizedAddress(value) : removeAllSpace(value)
}

const changeField =
  (form: string, field: string, text: string): Thunk =>
  (dispatch, getState) => {
    const isAddress = field === 'toAddress'
    const written = isAddress ? removeAllSpace(text) : text
    dispatch(change(form, field, written))
    dispatch(focus(form, field))
    // Only a text with a query can come out otherwise, so no other keystroke asks for the clipboard.
    if (!isAddress || !text.includes('?')) return
    void handleStandardizedAddress(text).then(address => {
      if (selectFieldValue(getState(), form, field) === written) dispatch(change(form, field, address))
    })
  }

/** The `onChangeField` of a form: stores the value as text, a `toAddress` cleaned, and lets the field show its check. */
export const useChangeField = (form: string): ChangeField => {
  const dispatch = useAppDispatch()
  return useCallback((value, field) => dispatch(changeField(form, field, String(value ?? ''))), [dispatch, form])
}
