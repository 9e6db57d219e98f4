/*
 * Shows one of two greetings to a user with an old wallet, depending on `isBackUp`. The first
 * offers nothing but the backup; the second offers to create a master key or restore one from a
 * phrase. The flag belongs to `Welcome`, which sets it after the confirmation.
 */
import TextLink from '../components/TextLink'
import GreetingView from './GreetingView'
import { useFirstKeychain } from './useFirstKeychain'

const BEFORE = [
  'Managing your keychains just got a whole lot more convenient.',
  'This is a big update, so please back up your existing private keys before continuing. Make doubly sure that you will always be able to recover your funds.',
]

const AFTER = [
  "Things may look a little different since the last time you visited, but don’t worry – you're doing good.",
  "When you switch keychains in Assets, you'll find your existing keychains and funds under the heading: Masterless.",
  'Ready? Create a master key to continue.',
]

interface WelcomeBackProps {
  isBackUp: boolean
  onBackUp: () => void
}

/** Greets a user of the older single wallet, who must back it up before anything else. */
const WelcomeBack = ({ isBackUp, onBackUp }: WelcomeBackProps) => {
  // Called ahead of the early return, because React needs the same hooks in the same order on each
  // render.
  const { create, restore } = useFirstKeychain()
  if (!isBackUp)
    return <GreetingView title="Welcome back." paragraphs={BEFORE} button="Back up now" onPress={onBackUp} />
  return (
    <GreetingView title="Hello again." paragraphs={AFTER} button="Create your master key" onPress={create}>
      <TextLink title="Restore from phrase" onPress={restore} />
    </GreetingView>
  )
}

export default WelcomeBack
