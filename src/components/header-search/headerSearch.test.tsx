/*
 * Opens a header's search box, types into it and checks what two lists on different screens show.
 * Header and lists hand nothing to each other: the text goes into the form in the store, and
 * `useSearchBox` reads it there. The steps share one store and one counter of filter runs, so
 * their order matters.
 */
import { NavigationContainer, useNavigation } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { Provider } from 'react-redux'
import { combineReducers, legacy_createStore } from 'redux'
import { formReducer } from '@/components/form/state/formSlice'
import HeaderSearchBox from './HeaderSearchBox'
import { useSearchBox } from './useSearchBox'
import { withHeaderSearch, type HeaderSearchProps } from './withHeaderSearch'

const Header = withHeaderSearch(({ toggleSearch, onHandleSearch }: HeaderSearchProps & { canSearch?: boolean }) =>
  toggleSearch ? <HeaderSearchBox title="Coins" /> : <Text onPress={onHandleSearch}>Coins</Text>,
)

const filter = jest.fn()

/**
 * With `keep` the list leaves the search text alone when its screen gets the focus; without it,
 * that focus resets the form for every list.
 */
const List = ({ data, keep }: { data: string[]; keep?: boolean }) => {
  const handleFilter = (key: string) => {
    filter()
    return data.filter(item => item.toLowerCase().includes(key))
  }
  const [list] = useSearchBox({ data, handleFilter, shouldCleanSearch: !keep })
  return <Text>{list.join()}</Text>
}

const Screen = () => {
  const { navigate } = useNavigation<{ navigate: (name: string) => void }>()
  return (
    <>
      <Header canSearch />
      <List data={['Bitcoin', 'Ether']} keep />
      <Text onPress={() => navigate('Other')}>Go on</Text>
    </>
  )
}

test('lists follow the header’s search until a screen that cleans it comes to the front', async () => {
  const Stack = createNativeStackNavigator()
  render(
    <Provider store={legacy_createStore(combineReducers({ form: formReducer }))}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Coins list" component={Screen} />
          <Stack.Screen name="Other">{() => <List data={['Dollar']} />}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  )
  fireEvent.press(screen.getByText('Coins'))
  const input = screen.getByPlaceholderText('Coins')
  expect(screen.queryByLabelText('Clear')).toBeNull()

  // Two spaces trim to an empty key, so the list is the whole data and the filter isn't run.
  fireEvent.changeText(input, '  ')
  screen.getByText('Bitcoin,Ether')
  expect(filter).not.toHaveBeenCalled()
  // 'ETH ' becomes the key 'eth', which matches only 'Ether'. The data array is new on each
  // render, but its length stays 2, so only the changed key runs the filter.
  fireEvent.changeText(input, 'ETH ')
  screen.getByText('Ether')
  expect(filter).toHaveBeenCalledTimes(1)
  fireEvent.press(screen.getByLabelText('Clear'))
  screen.getByText('Bitcoin,Ether')

  fireEvent.changeText(input, 'bit')
  // The second screen's list empties the search on focus, so the first, still mounted underneath,
  // goes from 'Bitcoin' back to both items.
  await act(async () => fireEvent.press(screen.getByText('Go on')))
  screen.getByText('Dollar')
  screen.getByText('Bitcoin,Ether', { includeHiddenElements: true })
})
