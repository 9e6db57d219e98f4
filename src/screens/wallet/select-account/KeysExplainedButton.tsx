/*
 * Draws a question mark button that opens the route explaining keys, with padding around the icon
 * that also gives the finger more room.
 */
import BtnQuestionDefault from '@/components/buttons/BtnQuestionDefault'
import { routeNames } from '@/constants/routeNames'
import { useNavigation } from '@/utils/navigation/useNavigation'

const question = require('@/assets/images/icons/question_gray.png')

/** Stands beside the title of screens that list keychains. */
const KeysExplainedButton = () => {
  const { navigate } = useNavigation()
  return (
    <BtnQuestionDefault icon={question} style={{ padding: 8 }} onPress={() => navigate(routeNames.KeysExplained)} />
  )
}

export default KeysExplainedButton
