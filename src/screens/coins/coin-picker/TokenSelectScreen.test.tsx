/*
 * Tests the coin picker as a user meets it, on top of a Trade route to which it can return. The
 * cases cover the search, the handing over of the chosen coin, and opening it with missing or
 * unusable parameters.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { createAppStore } from '@/store/testing/createAppStore'
import TokenSelectScreen from './TokenSelectScreen'

/**
 * Two entries share the id 'a'. Without a search both are listed, but a search keeps only the
 * first, even one made of blanks.
 */
const tokens = [
  { id: 'a', name: 'Ether', symbol: 'ETH', balance: '1.5' },
  { id: 'b7f0', name: 'Dollar', displaySymbol: 'pUSD', contractId: '0xAbC' },
  { id: 'a', name: 'Ether again' },
]

/**
 * Trade lies beneath the picker, so finding its text shows that the picker was left.
 */
const open = (params?: object) =>
  renderRoutes(
    createAppStore(),
    { Trade: null, TokenSelectScreen },
    { name: 'Trade' },
    { name: 'TokenSelectScreen', params },
  )
/**
 * A code may be drawn from several pieces of text, hence the join.
 */
const names = () => screen.queryAllByTestId('token-code').map(({ children }) => children.join(''))

test.each([
  [' ETH ', ['Ether']],
  ['0xabc', ['Dollar']],
  ['B7F', ['Dollar']],
  ['  ', ['Ether', 'Dollar']],
  ['nothing', []],
])('the search "%s" finds %j, and clearing it brings all back', (text, found) => {
  open({ tokens, placeholder: 'Search coins' })
  fireEvent.changeText(screen.getByPlaceholderText('Search coins'), text)
  expect(names()).toEqual(found)
  fireEvent.changeText(screen.getByPlaceholderText('Search coins'), '')
  expect(names()).toEqual(['Ether', 'Dollar', 'Ether again'])
})

test('a tap hands the coin over and returns', async () => {
  const onSelectToken = jest.fn()
  open({ tokens, onSelectToken, rightField: 'balance' })
  screen.getByText('1.5')
  fireEvent.press(screen.getByText('pUSD'))
  await screen.findByText('Trade')
  // Compares all calls, so it fails if the coin is handed over twice or only in part.
  expect(onSelectToken.mock.calls).toEqual([[tokens[1]]])
})

// A text in place of the list must count as no coins at all.
test.each([undefined, { tokens: 'text' }])('opened with %j it is empty and can be left', async params => {
  open(params)
  expect(names()).toEqual([])
  fireEvent.press(screen.getByLabelText('Back'))
  await screen.findByText('Trade')
})
