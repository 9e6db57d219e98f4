/*
 * Shows the network fee and a button that dispatches actionMintTicket. The press runs through the
 * guard of usePayGuard, whose isPaying disables the button, changes its title and brings up the
 * loading modal. An error ends in a toast and isn't passed on.
 */
import { StyleSheet } from 'react-native'
import { ACCOUNT_CONSTANT } from 'chain-sdk'
import Button from '@/components/buttons/Button'
import { createForm } from '@/components/form/state/createForm'
import LoadingTxModal from '@/components/modals/LoadingTxModal'
import { usePayGuard } from '@/components/payment/usePayGuard'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { ExHandler } from '@/errors/ExHandler'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { useAppDispatch } from '@/utils/store/state'
import { Hook } from '../components/Hook'
import { actionMintTicket } from '../state/tickets/mintTicket'

const Form = createForm('FORM_MINT_NFT_TOKEN')

const styles = StyleSheet.create({ button: { marginTop: 24 } })

/** Mints one ticket and, however that ends, returns to the screen that asked for it. */
const FormMint = () => {
  const dispatch = useAppDispatch()
  const { goBack } = useNavigation()
  const { guard, isPaying } = usePayGuard()

  const mint = async () => {
    try {
      await dispatch(actionMintTicket())
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
    // Standing after the try, this runs on success and after a caught error alike. The await above
    // keeps the screen open until the mint has ended.
    goBack()
  }

  return (
    <Form>
      <Hook label="Amount" value="Fee" />
      <Hook
        label="Network fee"
        value={formatUtils.amountFull(ACCOUNT_CONSTANT.MAX_FEE_PER_TX, CONSTANT_COMMONS.DECIMALS.QIV)}
      />
      <Button
        seenFirst
        title={isPaying ? 'Mint...' : 'Mint'}
        disabled={isPaying}
        buttonStyle={styles.button}
        onPress={() => void guard(mint)}
      />
      {isPaying && <LoadingTxModal />}
    </Form>
  )
}

export default FormMint
