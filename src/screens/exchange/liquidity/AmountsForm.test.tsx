import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { selectFormErrors } from '@/components/form/state/formSelectors'
import { change } from '@/components/form/state/formSlice'
import { setListToken } from '@/screens/coins/state/tokenCreators'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { accountServices } from '@/services/wallet/accountServices'
import { actionSetContributeID } from '../state/liquidity/liquiditySlice'
import { poolOf, poolsApp } from '../testing/poolsApp'
import AmountsForm from './AmountsForm'
import ContributePool from './ContributeScreen'

jest.mock('@/services/wallet/shadeDexV3')
jest.mock('../state/home/homeActions', () => ({ actionRefresh: () => async () => {} }))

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
    for (const field of ['inputToken', 'outputToken']) await act(async () => app.dispatch(change('form', field, text)))
    return selectFormErrors(app.getState(), 'form')
  }
  expect(await errorsOf('1.9')).toEqual({ inputToken: 'Must be a integer number' })
  expect(await errorsOf('2')).toEqual({})
})

test('the maximum of a balance that wasn’t read takes no typed amount away', async () => {
  const { app, client } = poolsApp([])
  Object.assign(client, {
    getListPoolsDetail: async () => [poolOf('aaa', 'usd')],
    getOTAKey: async () => 'key',
    getNFTTokenData: async () => ({ nftToken: 'free', list: [] }),
  })
  jest.spyOn(accountServices, 'getBalance').mockRejectedValue(new Error('No network'))
  const unread = (id: string) => ({ id, amount: 0, loading: false, isUnknown: true as const })
  app.dispatch(setListToken([unread('aaa'), unread('usd')]))
  app.dispatch(actionSetContributeID({ poolId: 'aaa-usd', nftId: '' }))
  renderRoutes(app, { ContributePool }, { name: 'ContributePool' })
  await screen.findByText(/Your balances could not be loaded/)
  fireEvent.changeText(screen.getByLabelText('AAA amount'), '1')
  fireEvent.press(screen.getAllByText('MAX')[0]!)
  expect(screen.getByLabelText('AAA amount').props['value']).toBe('1')
})
