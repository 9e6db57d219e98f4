/*
 * Renders the amounts form on a store, types one text into both fields and reads back the errors:
 * the coin with 0 decimals must refuse 1.9, while the one with 9 takes it.
 */
import { act, render } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { selectFormErrors } from '@/components/form/state/formSelectors'
import { change } from '@/components/form/state/formSlice'
import { poolsApp } from '../testing/poolsApp'
import AmountsForm from './AmountsForm'

jest.mock('@/services/wallet/shadeDexV3')

test('a fraction of a coin without decimals is refused: only its whole part could be sent', async () => {
  const { app } = poolsApp([])
  const coin = (shadeDecimals: number) => ({ shadeDecimals, loadingBalance: false })
  await render(
    <Provider store={app}>
      <AmountsForm
        formName="form"
        amounts={{ inputToken: coin(0), outputToken: coin(9) }}
        propsOf={() => ({ onChange: () => {} })}
      />
    </Provider>,
  )
  const errorsOf = async (text: string) => {
    // Each change is awaited inside act, so the form has settled before its errors are read.
    for (const field of ['inputToken', 'outputToken']) await act(async () => app.dispatch(change('form', field, text)))
    return selectFormErrors(app.getState(), 'form')
  }
  expect(await errorsOf('1.9')).toEqual({ inputToken: 'Must be a integer number' })
  expect(await errorsOf('2')).toEqual({})
})
