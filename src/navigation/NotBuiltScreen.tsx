import Button from '@/components/core/Button'
import Text from '@/components/core/Text'
import View2 from '@/components/core/View2'
import { FONT } from '@/theme/font'
import { useNavigation } from '@/utils/navigation'

const style = { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, gap: 24 } as const

/** Stands at the routes of screens that the wallet doesn't have yet. */
const NotBuiltScreen = () => {
  const { goBack } = useNavigation()
  return (
    <View2 style={style}>
      <Text style={{ ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium, textAlign: 'center' }}>
        This part of the wallet isn’t there yet.
      </Text>
      <Button title="Go back" onPress={goBack} style={{ alignSelf: 'stretch' }} />
    </View2>
  )
}

export default NotBuiltScreen
