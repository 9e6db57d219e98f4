/*
 * Hands a screen the operations that add, create, remove and withdraw liquidity, together with the
 * state to show while they run. Each operation passes through the pay guard, then dispatches a
 * transaction whose outcome ends up in `loading`, `error` and `visible`. The first three open a
 * success dialog, whereas withdrawing fees reports failures by toast and reloads the portfolio.
 * `loading` also drives the progress modal that the wrapper draws over the screen.
 */
import { useMemo, useRef, useState, type ComponentType } from 'react'
import { isMaybeSent, type ContributeRequest, type RemoveLiquidityRequest, type WithdrawFeesRequest } from 'chain-sdk'
import HocWrapper from '@/components/core/HocWrapper'
import ProgressTxModal from '@/components/modals/ProgressTxModal'
import { usePayGuard } from '@/components/payment/usePayGuard'
import { ExHandler } from '@/errors/ExHandler'
import * as Toast from '@/services/toast'
import { sleep } from '@/utils/async/wait'
import { useAppDispatch, type Thunk } from '@/utils/store/state'
import { failureText, ownMessageOf } from '../../models/failureText'
import {
  actionContribute,
  actionCreateNewPool,
  actionRemoveContribute,
  actionWithdrawFeeLP,
  type NewPoolRequest,
} from '../../state/liquidity/liquidityTransactions'
import { actionFetch } from '../../state/portfolio/portfolioActions'
import { findTicket } from '../tickets/findTicket'

/** None of the operations rejects: a failure ends in `error`. */
export interface LiquidityProps {
  onCreateContributes: (request: ContributeRequest) => Promise<void>
  onCreateNewPool: (request: NewPoolRequest) => Promise<void>
  onRemoveContribute: (request: RemoveLiquidityRequest) => Promise<void>
  onCreateWithdrawFeeLP: (request: WithdrawFeesRequest) => Promise<void>
  /** For a press without a free ticket: tells whether it can go on after all. */
  onFindTicket: () => Promise<boolean>
  /**
   * The screen must call this when its dialog closes, since it also allows the next payment.
   */
  onCloseModal: () => void
  loading: boolean
  /** The screen shows its success dialog. */
  visible: boolean
  error: string
}

/** The progress modal must have closed before the dialog opens. */
const DIALOG_DELAY = 500

const useLiquidity = (): LiquidityProps => {
  const dispatch = useAppDispatch()
  const { guard } = usePayGuard()
  const [loading, setLoading] = useState(false)
  const [visible, setVisible] = useState(false)
  const [error, setError] = useState('')
  /** From a success until its dialog is closed. A screen without the dialog therefore pays only once. */
  const hasPaid = useRef(false)

  // Memoised so that the screen gets the same functions while `dispatch` and `guard` stay the
  // same. That is also why `hasPaid` is a ref: these closures read its current value without being
  // made anew.
  const operations = useMemo(() => {
    // Turns a rejection into false plus an error text, so callers branch on the result and need no
    // catch. The former error is cleared first, and loading ends on either path.
    const attempt = async (transaction: Thunk<Promise<void>>, onFailure?: (failure: unknown) => void) => {
      setError('')
      setLoading(true)
      try {
        await dispatch(transaction)
        return true
      } catch (failure) {
        onFailure?.(failure)
        setError(failureText(failure))
        return false
      } finally {
        setLoading(false)
      }
    }

    const withDialog = (transaction: Thunk<Promise<void>>) =>
      guard(async () => {
        // Checked inside the guard, right before sending: a press after a success sends nothing
        // until the dialog is closed. A failed attempt leaves `hasPaid` false, so the user can try
        // again.
        if (hasPaid.current || !(await attempt(transaction))) return
        // Set before the delay, so that the time until the dialog shows is covered too.
        hasPaid.current = true
        await sleep(DIALOG_DELAY)
        setVisible(true)
      })

    const onFindTicket = async () => {
      // Stays false if the guard doesn't run the callback, so a refused press can't go on.
      let isFound = false
      await guard(async () => {
        setLoading(true)
        isFound = await dispatch(findTicket())
        setLoading(false)
      })
      return isFound
    }

    const onCloseModal = () => {
      hasPaid.current = false
      setVisible(false)
    }

    return {
      onCreateContributes: (request: ContributeRequest) => withDialog(actionContribute(request)),
      onCreateNewPool: (request: NewPoolRequest) => withDialog(actionCreateNewPool(request)),
      onRemoveContribute: (request: RemoveLiquidityRequest) => withDialog(actionRemoveContribute(request)),
      onCreateWithdrawFeeLP: (request: WithdrawFeesRequest) =>
        guard(async () => {
          // A failure that may still have reached the network goes to the general handler.
          // Otherwise the toast prefers the failure's own message and falls back to the text that
          // also fills `error`.
          await attempt(actionWithdrawFeeLP(request), failure => {
            if (isMaybeSent(failure)) new ExHandler(failure).showErrorToast()
            else Toast.showError(ownMessageOf(failure) || failureText(failure))
          })
          // Runs after success and failure alike, and so does the reload, since the result of
          // `attempt` isn't used. The reload isn't awaited, so it doesn't hold up the end of the
          // operation.
          onCloseModal()
          void dispatch(actionFetch())
        }),
      onFindTicket,
      onCloseModal,
    }
  }, [dispatch, guard])

  return { ...operations, loading, visible, error }
}

/** Gives a screen the liquidity transactions, one at a time, and covers it while one is sent. */
export const withLiquidity = <Props extends object = object>(Screen: ComponentType<Props & LiquidityProps>) => {
  // The injected props are left out of the wrapper's type, so whoever renders the screen can't be
  // asked for them. They are also spread last and win over any prop of the same name.
  const LiquidityScreen = (props: Omit<Props, keyof LiquidityProps>) => {
    const liquidity = useLiquidity()
    return (
      <HocWrapper>
        <Screen {...(props as Props)} {...liquidity} />
        {liquidity.loading && <ProgressTxModal open />}
      </HocWrapper>
    )
  }
  return LiquidityScreen
}
