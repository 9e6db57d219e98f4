/*
 * Confirms what is to happen to a contribution of which only one half arrived: a retry sends the
 * missing half, a refund makes the exchange give back the waiting one. The route's parameters are
 * reduced to one half, which becomes a request only while the account that opened the screen is
 * still chosen. That request goes through the send-once hook, whose success opens the dialog;
 * closing it leads to the exchange and reloads the histories.
 */
import { useState } from 'react'
import { screenWrapper } from '@/components/layout/screenWrapper'
import SuccessModal from '@/components/modals/SuccessModal'
import { waitForUpdate } from '@/constants/legacyLiquidity'
import { routeNames } from '@/constants/routeNames'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { walletSelector } from '@/screens/wallet/state/walletSlice'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionFetchHistories } from '../state/liquidity/historyActions'
import type { LoneHalf } from '../state/liquidity/historyStatus'
import { secondHalfRequest } from '../state/liquidity/liquidityRequests'
import { useSendOnce } from './useSendOnce'

export interface RetryParams extends LoneHalf {
  /** Otherwise a refund. */
  isRetry?: boolean
  pairId?: string
  retryToken?: MaybeCoin
  refundToken?: MaybeCoin
}

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    ConfirmRetryLiquidity: { params?: RetryParams }
  }
}

/** The half to send and what the screen says of it; nothing unless the parameters name all of that. */
const halfOf = ({ isRetry, pairId, ...offer }: RetryParams) => {
  // Picks the coin and amount that the screen shows. For a refund this is what waits, say 2e9,
  // though the amount sent is 1.
  const [tokenID, shownAmount, coin] = isRetry
    ? [offer.retryTokenID, offer.retryAmount, offer.retryToken]
    : [offer.refundTokenID, offer.refundAmount, offer.refundToken]
  // The parameters may come from outside the app's own screens, so they are checked at run time.
  // The comparison also turns away zero, negative amounts and NaN.
  if (!pairId || !tokenID || !coin || coin.isUnread || typeof shownAmount !== 'number' || !(shownAmount > 0))
    return undefined
  // One more unit of the coin that waits can't make a pair with it, so the exchange gives both back.
  return { pairID: pairId, tokenID, amount: isRetry ? shownAmount : 1, shownAmount, coin }
}

const useRetryLiquidity = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const given = useParam('ConfirmRetryLiquidity', 'params')
  // `typeof null` is object too, but null spreads to nothing, so it ends as an empty offer like a
  // missing parameter.
  const params = typeof given === 'object' ? { ...given } : {}
  const account = useAppSelector(defaultAccountSelector)
  const wallet = useAppSelector(walletSelector)
  // A tapped notification can choose another account meanwhile, which must not pay for this one's half.
  const [opener] = useState(account.PaymentAddress)
  const [visible, setVisible] = useState(false)

  const half = halfOf(params)
  // Without a request, the hook below disables the button.
  const send = half && opener === account.PaymentAddress ? secondHalfRequest({ account, wallet }, half) : undefined
  // `beside` is taken out because this hook returns its own, which holds both the loading window
  // and the dialog.
  const { beside, ...sending } = useSendOnce(send, () => setVisible(true))

  const close = () => {
    setVisible(false)
    navigate(routeNames.Dex)
    void dispatch(actionFetchHistories())
  }

  return {
    ...params,
    ...sending,
    half,
    account,
    beside: (
      <>
        {beside}
        <SuccessModal
          visible={visible}
          title="Success"
          extraInfo={waitForUpdate(account.name ?? '')}
          closeSuccessDialog={close}
        />
      </>
    ),
  }
}

export type RetryProps = Omit<ReturnType<typeof useRetryLiquidity>, 'beside'>

export const withRetryLiquidity = screenWrapper<object, RetryProps>(useRetryLiquidity)
