import Button from '@/components/buttons/Button'
import Text from '@/components/core/Text'
import type { FormHelpers } from '@/components/form/state/createForm'
import { CONSTANT_APP } from '@/constants/app'
import { SEND } from '@/constants/testIds'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { useFeatureConfig } from '@/screens/shell/components/feature-switches/useFeatureConfig'
import { useAppSelector } from '@/utils/store/state'
import { generateTestId } from '@/utils/text/generateTestId'
import { feeDataSelector } from '../state/fee/feeSelectors'
import type { SendValues } from '../state/sendForm'
import type { CoreProps } from './enhance'
import { styledForm } from './styledForm'

type SubmitButtonProps = Pick<CoreProps, 'disabledForm' | 'handleSend'> & Pick<FormHelpers<SendValues>, 'handleSubmit'>

const { UNSHIELD_CENTRALIZED, UNSHIELD_DECENTRALIZED } = CONSTANT_APP.DISABLED

/** Sends, or unshields where the makers haven't switched that off. */
const SubmitButton = ({ disabledForm, handleSend, handleSubmit }: SubmitButtonProps) => {
  const { isCentralized, isDecentralized } = useAppSelector(selectedPrivacy)
  const { isUnShield, titleBtnSubmit } = useAppSelector(feeDataSelector)
  const feature = isCentralized ? UNSHIELD_CENTRALIZED : UNSHIELD_DECENTRALIZED
  const [handleUnshield, isSwitchedOff, message] = useFeatureConfig(feature, handleSend)
  const isBarred = isUnShield && isSwitchedOff && !!(isCentralized || isDecentralized)

  return (
    <>
      <Button
        title={titleBtnSubmit}
        style={[styledForm.submit, isUnShield && styledForm.unshield]}
        disabled={disabledForm || isBarred}
        isAsync
        seenFirst
        onPress={handleSubmit(isUnShield ? handleUnshield : handleSend)}
        {...generateTestId(SEND.SUBMIT_BUTTON)}
      />
      {isBarred && !!message && <Text style={[styledForm.hint, styledForm.switchedOff]}>{message}</Text>}
    </>
  )
}

export default SubmitButton
