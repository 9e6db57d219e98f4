import NotBuilt from '@/components/common/NotBuilt'
import Button from '@/components/core/Button'
import { useNavigation } from '@/utils/navigation'

/** Stands at the routes of screens that the wallet doesn't have yet. */
const NotBuiltScreen = () => {
  const { goBack } = useNavigation()
  return (
    <NotBuilt>
      <Button title="Go back" onPress={goBack} style={{ alignSelf: 'stretch' }} />
    </NotBuilt>
  )
}

export default NotBuiltScreen
