import Button from '@/components/buttons/Button'
import NotBuiltPage from '@/components/common/NotBuilt'
import { useNavigation } from '@/utils/navigation/useNavigation'

/** Stands at the routes of screens that the wallet doesn't have yet. */
const NotBuiltScreen = () => {
  const { goBack } = useNavigation()
  return (
    <NotBuiltPage>
      <Button title="Go back" onPress={goBack} style={{ alignSelf: 'stretch' }} />
    </NotBuiltPage>
  )
}

export default NotBuiltScreen
