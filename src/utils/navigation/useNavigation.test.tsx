/*
 * Draws a real native stack and checks how moves asked for by covered screens behave. Each screen
 * leaves its navigation object in `at`, `open` starts the stack with given routes, and `shown`
 * tells which screens are there.
 */
import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { useNavigation, type ScreenNavigation } from './useNavigation'

/** What the open screens can do, by their names. */
const at: Record<string, ScreenNavigation> = {}

const named = (name: string) => {
  const Named = () => {
    // Stored while drawing, so a test can act for a screen that lies below others, as late work
    // would.
    at[name] = useNavigation()
    return <Text>{name}</Text>
  }
  return Named
}

const names = ['Keychain', 'List', 'Form', 'AddPin', 'Settings']

const open = (...routes: string[]) => {
  const Stack = createNativeStackNavigator()
  render(
    <NavigationContainer initialState={{ routes: routes.map(name => ({ name })) }} onUnhandledAction={() => {}}>
      <Stack.Navigator>
        {names.map(name => (
          <Stack.Screen key={name} name={name} component={named(name)} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  )
}

/**
 * Covered screens count as hidden, hence the option. The result follows the order of `names`, not
 * that of the stack.
 */
const shown = () => names.filter(name => screen.queryByText(name, { includeHiddenElements: true }))

test.each<[string, (form: ScreenNavigation) => void, string[]]>([
  ['a step back', form => form.goBack(), ['Keychain', 'List']],
  ['two steps back', form => form.pop(2), ['Keychain']],
  ['a return', form => form.navigate('Keychain'), ['Keychain']],
  ['a step back and on', form => (form.goBack(), form.navigate('Settings')), ['Keychain', 'List', 'Settings']],
])('%s of a screen under the passcode lock waits until that is open', (_case, move, after) => {
  open('Keychain', 'List', 'Form', 'AddPin')
  act(() => move(at.Form!))
  expect(shown()).toEqual(['Keychain', 'List', 'Form', 'AddPin'])
  // Opening the lock again changes the navigator's state and so wakes the waiting move, which must
  // find the lock still there and go on waiting.
  act(() => at.Form!.navigate('AddPin', { action: 'login' })) // the user left the app once more
  // Closing the lock lets the waiting moves run in the order they were asked for.
  act(() => at.AddPin!.goBack())
  expect(shown()).toEqual(after)
})

test('a step back leaves the screen that asks for it, whatever lies above, and only once', () => {
  open('Keychain', 'List', 'Form')
  act(() => at.List!.goBack())
  expect(shown()).toEqual(['Keychain', 'Form'])
  // List has already gone, so asking again must not take out Form in its place.
  act(() => at.List!.goBack())
  expect(shown()).toEqual(['Keychain', 'Form'])
})
