/*
 * Renders the greeting with two ways on, a main button and a text link, wired to the navigation
 * callbacks from `useFirstKeychain`.
 */
import TextLink from '../components/TextLink'
import GreetingView from './GreetingView'
import { useFirstKeychain } from './useFirstKeychain'

/** Greets a new user. */
const WelcomeNew = () => {
  const { create, restore } = useFirstKeychain()
  return (
    <GreetingView title="Privacy is freedom." button="Create your master key" onPress={create}>
      <TextLink title="Restore from phrase" onPress={restore} />
    </GreetingView>
  )
}

export default WelcomeNew
