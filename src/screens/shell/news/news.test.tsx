/*
 * Tests the bulletin from the choice of categories up to the screen, with a test store and faked
 * HTTP answers. `serve` sets the answers by address and records what was asked, so a test can
 * check the outcome and the order of requests. Calling it again within a test swaps the answers,
 * which is how a failure is made to follow a success, or the reverse.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import { renderInScreen } from '@/components/testing/renderInScreen'
import { answerRequests, type Answer } from '@/platform/testing/http'
import { sessionHttp, setTokenHeader } from '@/services/sessionHttp'
import { createAppStore } from '@/store/testing/createAppStore'
import { handleShouldRenderCategory, LAYOUT_TYPE, TYPE, type NewsCategoryRecord } from '../models/newsTypes'
import { actionFetchNews, actionRemoveNews } from '../state/news/newsActions'
import { newsSelector } from '../state/news/newsSlice'
import { actionFetched } from '../state/profile/profileSlice'
import NewsCategory from './NewsCategory'
import NewsScreen from './NewsScreen'

setTokenHeader('token') // else the first request would ask for one

/**
 * An address without an entry gets `undefined`, which makes its request fail. The returned list
 * goes on filling as requests come in, so it can be read after the actions.
 */
const serve = (answers: Record<string, Answer>) => {
  const asked: string[] = []
  answerRequests(sessionHttp, ({ url = '' }) => {
    asked.push(url)
    return answers[url]
  })
  return asked
}

/**
 * User 7 has removed the item: -1 is the mark of that.
 */
const removed = [{ userId: 7, isRead: -1 }]

test.each<[string, Partial<NewsCategoryRecord>, boolean]>([
  ['all removed', { type: TYPE.news, listNews: [{ id: 1, listUserNews: removed }] }, false],
  ['none', { type: TYPE.news, listNews: [] }, false],
  ['one left', { type: TYPE.news, listNews: [{ id: 1, listUserNews: removed }, { id: 2 }] }, true],
  [
    'removed by another user',
    { type: TYPE.news, listNews: [{ id: 1, listUserNews: [{ userId: 8, isRead: -1 }] }] },
    true,
  ],
  ['none, but of another kind', { type: TYPE.whatNews }, true],
])('shows a category by its items: %s', (_case, category, expected) => {
  expect(handleShouldRenderCategory({ id: 1, type: 1, ...category }, 7)).toBe(expected)
})

test('a failed fetch keeps the last bulletin, and a removal asks for a new one whatever happened', async () => {
  const store = createAppStore()
  const data = [{ ID: 1, Type: 1 }]
  serve({ 'news/list': { data: { Result: data } }, 'news/check-unread': undefined })
  await store.dispatch(actionFetchNews())
  expect(newsSelector(store.getState())).toMatchObject({ data, isFetched: true, isFetching: false, isReadAll: 0 })

  // From here neither the removal nor the list has an answer, so both requests fail.
  const asked = serve({ 'news/check-unread': { data: { Result: 3 } } })
  await store.dispatch(actionRemoveNews(5))
  // The removal has already started a fetch, so this call returns without a second request, as the
  // two entries in `asked` show. Once that fetch is over, the same call does ask, and rejects.
  await expect(store.dispatch(actionFetchNews())).resolves.toBeUndefined()
  await waitFor(() => expect(newsSelector(store.getState()).isFetching).toBe(false))
  expect(asked).toEqual(['news/remove/5', 'news/list'])
  expect(newsSelector(store.getState())).toMatchObject({ data, isFetched: false, isFetching: false })
  await expect(store.dispatch(actionFetchNews())).rejects.toThrow()
})

test('marks what is new since the last visit, and a linked item opens its page', async () => {
  const store = createAppStore()
  // Item 7 carries a removal by this user and must be hidden.
  store.dispatch(actionFetched({ ID: 7 }))
  const asked = serve({})
  const category: NewsCategoryRecord = {
    id: 1,
    type: TYPE.news,
    layoutType: LAYOUT_TYPE.root,
    listNews: [
      { id: 5, title: 'Old' },
      { id: 6, title: 'New', description: 'Read', more: 'https://page' },
      { id: 7, title: 'Gone', listUserNews: removed },
    ],
  }
  renderInScreen(<NewsCategory category={category} lastNewsID={5} />, { store, otherScreens: ['Community'] })
  // Climbs from the text to the nearest ancestor with a background colour, which is the row.
  const background = (text: RegExp) => {
    for (let view = screen.getByText(text).parent; view; view = view.parent) {
      const { backgroundColor } = StyleSheet.flatten(view.props.style) ?? {}
      if (backgroundColor) return backgroundColor
    }
  }
  expect(screen.queryByText(/Gone/)).toBeNull()
  expect([background(/Old/), background(/New/)]).toEqual(['#303030', '#D9F4FF'])

  await act(async () => fireEvent.press(screen.getByText(/Old/)))
  expect(screen.queryByText('screen Community')).toBeNull()
  await act(async () => fireEvent.press(screen.getByText(/New/)))
  screen.getByText('screen Community')
  expect(asked).toEqual(['news/read/5', 'news/read/6'])
})

test.each<Answer>([undefined, { data: { Result: 'no list' } }])(
  'no bulletin at all is not left unsaid',
  async answer => {
    serve({ 'news/list': answer })
    renderInScreen(<NewsScreen />, { store: createAppStore() })
    await screen.findByText(/could not be loaded/)
  },
)

test('a malformed bulletin says so, and gives way to the next one', async () => {
  // React also logs the errors that a boundary catches; this keeps the expected one out of the
  // output.
  jest.spyOn(console, 'error').mockImplementation()
  const store = createAppStore()
  const bulletin = (Title: unknown) => ({ 'news/list': { data: { Result: [{ ID: 1, Type: TYPE.whatNews, Title }] } } })
  // React can't draw an object as text, so this title throws while rendering.
  serve(bulletin({ no: 'text' }))
  renderInScreen(<NewsScreen />, { store })
  await screen.findByText('The bulletin can’t be shown right now.')
  serve(bulletin('All is well'))
  // The new `data` is also the boundary's `resetKey`, so the fallback gives way without the screen
  // being mounted again.
  await act(() => store.dispatch(actionFetchNews()))
  screen.getByText('All is well')
})
