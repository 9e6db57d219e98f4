/*
 * Covers the version check and the feature switches, from the bare functions and the store up to a
 * control drawn with `useFeatureConfig`. Server replies are faked at the HTTP clients, so caching
 * and the sharing of requests run as in the app. Those caches outlive a test, which is why tests
 * that count or change replies clear them first.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { renderInScreen } from '@/components/testing/renderInScreen'
import Toast from '@/components/toast/Toast'
import { http } from '@/platform/http'
import { answerRequests, type Answer } from '@/platform/testing/http'
import { clearAllCaches } from '@/services/memoryCache'
import { sessionHttp, setTokenHeader } from '@/services/sessionHttp'
import { startConfig } from '@/startConfig'
import { createAppStore } from '@/store/testing/createAppStore'
import { actionFetch, checkOutdatedVersion } from '../../state/app-version/appVersion'
import { homeSelector } from '../../state/app-version/homeSlice'
import { getDurationShowMessage, handleGetFunctionConfigs } from '../../state/feature-switches/featureConfig'
import { useFeatureConfig } from './useFeatureConfig'

beforeEach(() => setTokenHeader('session'))

// A part that is no number counts neither as newer nor as older: `5.x.1` is decided by its last
// part, 1 against 0, while `5.0.x` finds no difference.
test.each([
  ['5.0.1', true],
  ['6', true],
  ['5.x.1', true],
  ['5.0', false],
  ['5.0.0', false],
  ['4.9.9', false],
  ['5.0.x', false],
  ['', false],
])('build 5.0.0 is older than %s: %s', (version, expected) => {
  expect(checkOutdatedVersion(version, '5.0.0')).toBe(expected)
})

// A missing release and a failed request both end as fetched and not outdated, so neither can
// block the user.
test.each<[string, Answer, object]>([
  [
    'a newer release',
    { data: { Result: { Version: '99', Link: 'store' } } },
    { Version: '99', Link: 'store', outdatedVersion: true },
  ],
  ['no release', { data: {} }, { outdatedVersion: false }],
  ['no reply', undefined, { outdatedVersion: false }],
])('the version check records %s, and asks once at a time', async (_case, answer, appVersion) => {
  const store = createAppStore()
  const serve = jest.fn(() => answer)
  answerRequests(http, serve)
  // Both are dispatched before either has an answer, so the second must notice the first under
  // way.
  await Promise.all([store.dispatch(actionFetch()), store.dispatch(actionFetch())])
  expect(serve).toHaveBeenCalledTimes(1)
  expect(homeSelector(store.getState())).toEqual({ isFetching: false, isFetched: true, appVersion })
})

// The pairs fit one second for each full 15 characters, with two seconds as the least: 44 still
// gives 2, 45 gives 3.
test.each([
  [0, 2000],
  [44, 2000],
  [45, 3000],
  [75, 5000],
])('a message of %i characters stays %i ms', (length, expected) => {
  expect(getDurationShowMessage('x'.repeat(length))).toBe(expected)
})

test('all controls of a screen are served by one request', async () => {
  clearAllCaches()
  const asked: unknown[] = []
  answerRequests(sessionHttp, ({ url }) => {
    asked.push(url)
    return { data: { Result: [{ Name: 'node', Disable: 1 }] } }
  })
  const [node, trade] = await Promise.all(['node', 'trade'].map(handleGetFunctionConfigs))
  // `trade` is not in the reply, and a feature the server doesn't list gets an empty
  // configuration, which counts as on.
  expect([node?.disabled, trade]).toEqual([true, {}])
  expect(asked.filter(url => url === '/system/disable-function-configs')).toHaveLength(1)
})

describe('a switched-off feature', () => {
  const open = jest.fn()
  // Passes an argument along, so the tests can see that the guarded handler hands it on to `open`.
  const Control = ({ feature }: { feature: string }) => {
    const [press, isDisabled] = useFeatureConfig(feature, open)
    return <Text onPress={() => press('now')}>{isDisabled ? 'off' : 'on'}</Text>
  }
  const show = async (feature: string) => {
    clearAllCaches()
    answerRequests(sessionHttp, () => ({ data: { Result: [{ Name: 'node', Message: 'Back on Friday', Disable: 1 }] } }))
    renderInScreen(
      <>
        <Control feature={feature} />
        <Toast />
      </>,
    )
    await act(() => handleGetFunctionConfigs(feature)) // shares the control's request
  }
  beforeEach(() => open.mockClear())
  // `startConfig` is shared by the whole module; left at staging, it would turn every feature on
  // for the next test.
  afterEach(() => {
    startConfig.homeConfig = undefined
  })

  test('says why instead of opening', async () => {
    await show('node')
    fireEvent.press(screen.getByText('off'))
    screen.getByText('Back on Friday')
    expect(open).not.toHaveBeenCalled()
  })

  // Names are compared with their case, so the entry for `node` doesn't switch off `Node`.
  test.each([
    ['of another name', 'Node', undefined],
    ['tried with the staging configuration', 'node', 'staging'],
  ])('opens when it is %s', async (_case, feature, homeConfig) => {
    // Set before the control is drawn, as the hook reads it while rendering and isn't told of
    // changes.
    startConfig.homeConfig = homeConfig
    await show(feature)
    fireEvent.press(screen.getByText('on'))
    expect(open).toHaveBeenCalledWith('now')
  })
})
