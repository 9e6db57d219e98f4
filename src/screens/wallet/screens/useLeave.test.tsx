/*
 * Plays a form whose work ends while a lock screen covers it, using a stack of two small screens
 * over an empty one. After unlocking, the form must be gone and the screen below it in front.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { createAppStore } from '@/store/testing/createAppStore'
import { useNavigation } from '@/utils/navigation'
import { renderRoutes } from '../testing/renderRoutes'
import { useLeave } from './useLeave'

test('work that ends under the passcode lock leaves its own screen, never the lock', async () => {
  const Form = () => {
    const { navigate, goBack } = useNavigation()
    const leave = useLeave()
    const save = () => {
      // The lock has to open first: a goBack that ran now would close it and leave the form
      // standing.
      navigate('AddPin')
      leave(goBack)
    }
    return <Text onPress={save}>Save</Text>
  }
  const Lock = () => {
    const { goBack } = useNavigation()
    return <Text onPress={goBack}>Unlock</Text>
  }
  renderRoutes(createAppStore(), { Keychain: null, Form, AddPin: Lock }, { name: 'Keychain' }, { name: 'Form' })
  fireEvent.press(screen.getByText('Save'))
  fireEvent.press(await screen.findByText('Unlock'))
  await screen.findByText('Keychain')
  expect(screen.queryByText('Save')).toBeNull()
})
