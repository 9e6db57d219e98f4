/*
 * Compares the route table with the route names at run time, and checks which parts the stack
 * header draws for its position and options.
 */
import { screen } from '@testing-library/react-native'
import { renderInScreen } from '@/components/testing/renderInScreen'
import { routeNames } from '@/constants/routeNames'
import { firstRunScreens, screens } from './screens'
import StackHeader, { type StackHeaderOptions } from './StackHeader'

test('every route of the app has its place', () => {
  const unregistered = ['Wizard', 'Dex', 'HistoryContributeDetail']
  const registered = ['App', 'RootSplash', ...Object.keys(screens), ...Object.keys(firstRunScreens)]
  // `AddPin` and a few others stand in both tables, so sets drop the repeats; sorting makes the
  // order of the tables irrelevant.
  expect([...new Set([...registered, ...unregistered])].sort()).toEqual([...new Set(Object.values(routeNames))].sort())
})

test.each<[string, number, StackHeaderOptions, string[]]>([
  ['the bottom screen has no way back', 0, { title: 'Receive' }, ['title', 'right-btn']],
  ['others have', 1, { title: 'Receive', subTitle: 'BTC' }, ['back-btn', 'title', 'subtitle', 'right-btn']],
  ['a header of the screen’s own takes the rest', 1, { subTitle: 'BTC', customHeader: <></> }, ['back-btn']],
  ['a ready title stays as it is', 0, { title: <></> }, ['right-btn']],
])('stack header: %s', (_case, index, options, expected) => {
  renderInScreen(<StackHeader index={index} options={options} />)
  // Matches come in tree order, so this checks the order of the parts too: `title` stands for the
  // testID `header-title`.
  expect(screen.getAllByTestId(/^header-/).map(({ props }) => props.testID)).toEqual(expected.map(id => `header-${id}`))
})
