import { routeNames } from '@/constants/routeNames'
import { useNavigation } from '@/utils/navigation/useNavigation'
import TextLink from './TextLink'

/** For who can't open a keychain and has no phrase at hand: the device may still have it. */
const KeptPhrases = () => {
  const { navigate } = useNavigation()
  return <TextLink seenFirst title="Phrases kept on this device" onPress={() => navigate(routeNames.Standby)} />
}

export default KeptPhrases
