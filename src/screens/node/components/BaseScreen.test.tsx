import { render } from '@testing-library/react-native'
import * as appState from '@/platform/appState'
import type { ScreenNavigation } from '@/utils/navigation/useNavigation'
import BaseScreen from './BaseScreen'

test('a screen resumes at its focus and when the app returns, until it is closed', () => {
  const listeners = new Map<string, (state?: never) => void>()
  const listen = (name: string, listener: () => void) => {
    listeners.set(name, listener)
    return () => void listeners.delete(name)
  }
  jest.spyOn(appState, 'currentAppState').mockReturnValue('active')
  jest.spyOn(appState, 'onAppStateChange').mockImplementation(listener => listen('app', listener as () => void))
  let resumed = 0
  class Screen extends BaseScreen {
    override onResume() {
      resumed += 1
    }
    override render() {
      return null
    }
  }
  const { unmount } = render(<Screen navigation={{ addListener: listen } as unknown as ScreenNavigation} />)

  const after = (state: string) => {
    listeners.get('app')!(state as never)
    return resumed
  }
  expect(['active', 'inactive', 'background', 'active', 'active'].map(after)).toEqual([0, 0, 0, 1, 1])
  listeners.get('focus')!()
  expect(resumed).toBe(2)
  unmount()
  expect(listeners.size).toBe(0)
})
