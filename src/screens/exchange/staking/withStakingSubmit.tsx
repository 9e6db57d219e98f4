/*
 * Wraps a staking screen with the sending of stakes, withdrawals and reward withdrawals. Each of
 * these goes through submit, which admits one run at a time, shows a loading modal while the
 * requests are sent, and ends in either a success dialog or an error handed to the screen. Finding
 * a ticket uses the same guard and loading modal, but must be finished before a stake is
 * submitted, since the guard is held until its work ends. A change of account clears the typed
 * amounts and loads the stakes again.
 */
import { useState, type ComponentType, type ReactElement } from 'react'
import { useStore } from 'react-redux'
import { isMaybeSent } from 'chain-sdk'
import HocWrapper from '@/components/core/HocWrapper'
import { reset } from '@/components/form/state/formSlice'
import { useError } from '@/components/form/useError'
import { actionToggleModal, isUnderModal } from '@/components/global-modal/modalSlice'
import LoadingTxModal from '@/components/modals/LoadingTxModal'
import { usePayGuard } from '@/components/payment/usePayGuard'
import { sleep } from '@/utils/async/wait'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, type RootState, type Thunk } from '@/utils/store/state'
import { findTicket } from '../components/tickets/findTicket'
import { useOnAccountChange } from '../components/trade/useOnAccountChange'
import { failureText } from '../models/failureText'
import { stakingActions } from '../state/staking/stakingActions'
import {
  formConfigsInvest,
  formConfigsWithdrawInvest,
  formConfigsWithdrawReward,
  STAKING_MESSAGES,
  type AmountFormConfigs,
} from '../state/staking/stakingConstants'
import {
  actionStake,
  actionUnstake,
  actionWithdrawRewards,
  type RewardRequest,
  type StakeRequest,
  type UnstakeRequest,
} from '../state/staking/stakingRequests'
import StakingSuccessModal, { type StakingSuccessProps } from './StakingSuccessModal'

export interface StakingSubmitProps {
  onStaking: (request: StakeRequest & { stakingAmountStr: string }) => void
  onUnStaking: (requests: readonly UnstakeRequest[]) => void
  onWithdrawReward: (requests: readonly RewardRequest[]) => void
  /** For a press without a free ticket: tells whether there is one after all, and `isWanted` still holds. */
  onFindTicket: (isWanted: () => boolean) => Promise<boolean>
  /** Of the last failed submission; "" for none. */
  error: string | ReactElement
  /** That submission has sent nothing, for certain. */
  mayRetry: boolean
  setError: (text: string) => void
}

/** A phone shows no modal while another is closing. */
const DIALOG_DELAY = 500

const WITHDRAWN = { subContent: 'Please wait for your balance to update.', buttonText: 'Back to dashboard' }

/**
 * With three requests and a failure at the second, sent is 1 and the text begins "1 of 3
 * withdrawals was sent."; at the third it says "2 of 3 withdrawals were sent." With none sent, the
 * reason stands alone.
 */
const messageOf = (failure: unknown, sent: number, total: number): string => {
  const reason = failureText(failure)
  // The reason alone would read as if nothing had been withdrawn.
  return sent ? `${sent} of ${total} withdrawals ${sent === 1 ? 'was' : 'were'} sent. ${reason}` : reason
}

/** Sends a staking screen's transactions, and shows their progress and how they ended. */
export const withStakingSubmit = <Props extends object>(Screen: ComponentType<Props & StakingSubmitProps>) => {
  const WithStakingSubmit = (props: Omit<Props, keyof StakingSubmitProps>) => {
    const dispatch = useAppDispatch()
    const { getState } = useStore<RootState>()
    const navigation = useNavigation()
    const { guard } = usePayGuard()
    // Ends before the guard does, which is held until the dialog stands.
    const [isSending, setSending] = useState(false)
    // Stays until the screen calls setError or a later failure replaces it; submit does not clear
    // it. Staking is blocked while it stands, as useStakePress sends nothing when there is an
    // error.
    const [errorText, setError] = useState('')
    const error = useError(errorText)
    const [mayRetry, setMayRetry] = useState(false)

    const reload = () => void dispatch(stakingActions.actionFetchCoins())

    // Shared by all three kinds of request. The send action receives the whole list and calls
    // onSent after each one that went out, which is how a failure halfway can be told from one at
    // the start.
    const submit = <Request,>(
      send: (requests: readonly Request[], onSent: () => void) => Thunk<Promise<void>>,
      requests: readonly Request[],
      form: AmountFormConfigs,
      dialog: StakingSuccessProps,
    ) =>
      void guard(async () => {
        // An empty list would otherwise end in a success dialog with nothing sent. The modal check
        // stops a tap that was meant for a dialog or sheet still on its way out.
        if (!requests.length || isUnderModal(getState())) return
        let sent = 0
        setSending(true)
        try {
          await dispatch(send(requests, () => (sent += 1)))
        } catch (failure) {
          setError(messageOf(failure, sent, requests.length))
          // True when no request went out and the failure leaves no doubt about it. After 1 of 3
          // was sent, or when the failing one may have been sent, it is false.
          setMayRetry(!sent && !isMaybeSent(failure))
          // The transaction may exist after all, so the typed amount is removed to keep it from
          // being sent twice by a plain second press, and the stakes are read again to show what
          // really happened.
          if (isMaybeSent(failure)) {
            dispatch(reset(form.formName))
            reload()
          }
          return
        } finally {
          // Runs on the early return after a failure too, so the loading modal closes either way.
          setSending(false)
        }
        // Awaited inside the guard, so that a press between the closing of the loading modal and
        // the opening of the dialog does not send again.
        await sleep(DIALOG_DELAY)
        dispatch(actionToggleModal({ visible: true, data: <StakingSuccessModal {...dialog} /> }))
      })

    const onFindTicket = async (isWanted: () => boolean) => {
      // Stays false when the guard refuses the press or a modal is in the way, so the caller
      // treats both like a ticket that was not found.
      let isFound = false
      await guard(async () => {
        // Asked now: once the tickets are read, `submit` could no longer tell.
        if (isUnderModal(getState())) return
        setSending(true)
        isFound = await dispatch(findTicket(isWanted))
        setSending(false)
      })
      return isFound
    }

    // An amount that was typed for one account must not be sent by the next.
    useOnAccountChange(() => {
      // Clears both forms, whichever screen is wrapped, because their amounts live in the store
      // and outlast the screen that they were typed on.
      for (const { formName } of [formConfigsInvest, formConfigsWithdrawInvest]) dispatch(reset(formName))
      reload()
    })

    const submissions: StakingSubmitProps = {
      // stakingAmountStr is for the dialog's title and is split off here, so the request that is
      // sent holds the transaction's own fields.
      onStaking: ({ stakingAmountStr, ...request }) =>
        submit(actionStake, [request], formConfigsInvest, {
          title: `You staked\n${stakingAmountStr}`,
          subContent: 'Thanks for helping people trade with freedom.',
          buttonText: STAKING_MESSAGES.stakeMore,
          onButtonPress: reload,
        }),
      onUnStaking: requests =>
        submit(actionUnstake, requests, formConfigsWithdrawInvest, {
          ...WITHDRAWN,
          title: 'Withdraw successfully',
          onButtonPress: () => {
            reload()
            // The user may have left the form by the time the button is pressed; going back then
            // would close some other screen.
            if (navigation.isFocused()) navigation.goBack()
          },
        }),
      onWithdrawReward: requests =>
        submit(actionWithdrawRewards, requests, formConfigsWithdrawReward, {
          ...WITHDRAWN,
          title: 'Withdrawal reward\nsuccessfully',
          onButtonPress: reload,
        }),
      onFindTicket,
      error,
      mayRetry,
      setError,
    }

    return (
      <HocWrapper>
        <Screen {...(props as Props)} {...submissions} />
        {isSending && <LoadingTxModal />}
      </HocWrapper>
    )
  }
  return WithStakingSubmit
}
