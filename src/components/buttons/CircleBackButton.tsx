import { useNavigation } from '@/utils/navigation/useNavigation'
import BtnCircleBack from './BtnCircleBack'

/** The back button of a screen without a header, such as a picker with its search line. */
const CircleBackButton = ({ onPress }: { onPress?: () => void }) => {
  const { pop } = useNavigation()
  return <BtnCircleBack onPress={() => (onPress ? onPress() : pop())} />
}

export default CircleBackButton
