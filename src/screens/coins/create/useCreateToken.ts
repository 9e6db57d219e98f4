import { useState } from 'react'
import { ACCOUNT_CONSTANT, isMaybeSent } from 'chain-sdk'
import type { PickedFile } from '@/components/form/pickImage'
import { reset } from '@/components/form/state/formSlice'
import { usePayGuard } from '@/components/payment/usePayGuard'
import { routeNames } from '@/constants/routeNames'
import { showDoubt } from '@/errors/doubtToast'
import { ExHandler } from '@/errors/ExHandler'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { walletSelector } from '@/screens/wallet/state/walletSlice'
import { payOnce } from '@/services/payOnce'
import { showSuccess, showWarning } from '@/services/toast'
import { accountServices } from '@/services/wallet/accountServices'
import { inBackground } from '@/utils/async/inBackground'
import { sleep } from '@/utils/async/wait'
import { useIsMounted } from '@/utils/navigation/useIsMounted'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { toNumber } from '@/utils/numbers/userNumber'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { addTokenInfo, type TokenInfo } from '../api/tokenApi'
import { useCanPayFee } from '../components/useCanPayFee'
import { actionAddFollowTokenAfterMint } from '../state/tokenActions'

export const FORM = 'addInternalToken'
export const ISSUANCE_FEE = ACCOUNT_CONSTANT.MAX_FEE_PER_TX
const LEAVE_AFTER = 500

// No history lists a creation.
const IN_DOUBT =
  'Your coin may have been created. Before you create it again, wait a few minutes and search for it under "Add a coin", with "Show unverified coins".'
const BEFORE_REPEAT =
  'The same coin may have been created earlier. Create it again only if you have searched for it under "Add a coin", with "Show unverified coins".'

export type CreateTokenValues = {
  name: string
  symbol: string
  amount: string
  description?: string
  ownerName?: string
  ownerWebsite?: string
  ownerEmail?: string
  showOwnerAddress: boolean
  logo?: PickedFile
}

/** Never rejects: the coin exists whatever becomes of its description. */
const handleSaveCoinInfo = (info: TokenInfo) =>
  addTokenInfo(info).catch(() => {
    // Not the error's own sentence: its "try again" would replace the success, and read as "mint again".
    showWarning('Your coin logo has been not saved yet, but you can update it again in Coin Detail screen.')
  })

/** Mints a coin from the form's values, describes it to the service, and leaves for the market. */
export const useCreateToken = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const account = useAppSelector(defaultAccountSelector)
  const wallet = useAppSelector(walletSelector)
  const { guard, isPaying } = usePayGuard()
  const [isCreatingOrSending, setCreatingOrSending] = useState(false)

  // The progress window closes before a slow upload ends: by then the user may be elsewhere, or in a new form.
  const isOpen = useIsMounted()

  const mint = async ({ amount: typed, logo, ...details }: CreateTokenValues) => {
    const { name, symbol, description } = details
    const ownerAddress = account.PaymentAddress
    // "1e3" and "1000,0" are whole numbers too, but the chain takes digits only.
    const amount = toNumber(typed)
    const create = () =>
      accountServices.createSendInitShadeToken({
        wallet,
        account,
        fee: ISSUANCE_FEE,
        info: description,
        tokenName: name,
        tokenSymbol: symbol,
        tokenAmount: String(amount),
      })
    const payment = ['mint', ownerAddress, symbol, ownerAddress, amount]
    const { txId, tokenID: tokenId } = await payOnce(payment, create, [], BEFORE_REPEAT)
    if (!txId) throw new Error('Something went wrong. Please refresh the screen.')
    showSuccess('Create coin successfully')
    await handleSaveCoinInfo({ ...details, tokenId, txId, amount, ownerAddress, logoFile: logo })
    inBackground(dispatch(actionAddFollowTokenAfterMint(tokenId)))
  }

  const handleCreateSendToken = (values: CreateTokenValues) =>
    guard(async () => {
      setCreatingOrSending(true)
      try {
        await mint(values)
      } catch (error) {
        if (!isMaybeSent(error)) return void new ExHandler(error).showErrorToast(true)
        showDoubt({ message: IN_DOUBT })
        if (isOpen()) dispatch(reset(FORM))
        return
      } finally {
        setCreatingOrSending(false)
      }
      // Still under the guard: the form is filled, and one more press would mint a second coin.
      await sleep(LEAVE_AFTER)
      if (!isOpen()) return
      dispatch(reset(FORM))
      navigate(routeNames.Home)
    })

  return { handleCreateSendToken, isCreatingOrSending, isPaying, canPayFee: useCanPayFee(ISSUANCE_FEE) }
}
