import { render, screen } from '@testing-library/react-native'

jest.mock('react-native-webview', () => ({ WebView: 'NativeWebView' }))
const { WebView } = jest.requireActual<typeof import('./WebView')>('./WebView')

test.each([
  ['https://other.example', true],
  ['data:text/html,<h1>Enter your phrase</h1>', false],
  ['file:///data/data', false],
])('the first address %s is loaded: %s', (uri, isLoaded) => {
  const onError = jest.fn()
  render(<WebView source={{ uri }} onError={onError} />)
  expect(screen.toJSON() !== null).toBe(isLoaded)
  expect(onError).toHaveBeenCalledTimes(isLoaded ? 0 : 1)
})
