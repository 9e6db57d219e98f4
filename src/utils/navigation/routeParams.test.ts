import { NavigationRouteContext } from '@react-navigation/native'
import { renderHook } from '@testing-library/react-native'
import { createElement } from 'react'
import type { RouteName } from '@/constants/routeNames'
import type { navigationService } from '@/services/navigationService'
import type { RouteParams } from './routeParams'
import { useNavigation, useParam } from './useNavigation'

/** Never run: the check of types fails when one of these mistakes begins to compile. */
export const useMistakes = (service: typeof navigationService, flag: boolean, text: string) => {
  const { navigate, replace, reset, setParams } = useNavigation<'News'>()
  // @ts-expect-error no such route
  navigate('Sned', { amout: 1 })
  // @ts-expect-error any text is no route
  navigate(text)
  // @ts-expect-error no such parameter
  replace('News', { lastNews: 1 })
  // @ts-expect-error of another type
  reset('News', { lastNewsID: '1' })
  // @ts-expect-error the address is required
  service.navigate('WebView')
  // @ts-expect-error this route takes none
  navigate('WhySend', { url: text })
  // @ts-expect-error suits only one of the two
  navigate(flag ? 'WebView' : 'WhySend', { url: text })
  // @ts-expect-error of another route
  setParams({ url: text })
  // @ts-expect-error whose parameters?
  useNavigation().setParams({ lastNewsID: 0 })
  // @ts-expect-error whose parameters?
  service.setParams({ lastNewsID: 0 }, text)
  // @ts-expect-error no such parameter
  useParam('WebView', 'uri')
  // @ts-expect-error this route takes none
  useParam('WhySend', 'url')
  // @ts-expect-error even a required one is missing after a push
  useParam('WebView', 'url').trim()
  useParam('WebView', 'url', '').trim()
}

/** Parameters declared under a name that is no route would check nothing. */
const _declared = (name: keyof RouteParams): RouteName => name

test.each([
  ['no parameters', undefined, [undefined, 7]],
  ['only others', { url: '' }, [undefined, 7]],
  ['a zero', { lastNewsID: 0 }, [0, 0]],
])('a parameter of a screen opened with %s', (_case, params, read) => {
  const { result } = renderHook(() => [useParam('News', 'lastNewsID'), useParam('News', 'lastNewsID', 7)], {
    wrapper: props =>
      createElement(NavigationRouteContext, { value: { key: 'news', name: 'News', params }, ...(props as object) }),
  })
  expect(result.current).toEqual(read)
})
