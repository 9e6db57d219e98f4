/*
 * Wraps the home so that provisions left unreported are sent again when it mounts. That resend and
 * a report made through `LeftReports` end in the same `reload`, which refreshes both the histories
 * and the pool data.
 */
import { useEffect, useEffectEvent, type ComponentType } from 'react'
import type { AccountProps } from '@/screens/wallet/components/withAccount'
import { inBackground } from '@/utils/async/inBackground'
import type { PoolDataProps } from '../components/withPoolData'
import { resendProvideTxs } from '../state/resendProvideTxs'
import LeftReports from './LeftReports'
import type { ProvideHistoriesProps } from './withProvideHistories'

type Needed = Pick<AccountProps & PoolDataProps & ProvideHistoriesProps, 'account' | 'onLoad' | 'onReloadHistories'>

/** Tells the service of provisions that were paid and never reported, and then reloads the screen. */
export const withResendProvideTxs = <Props extends Needed>(Screen: ComponentType<Props>) =>
  function WithResendProvideTxs(props: Props) {
    const reload = () => {
      props.onReloadHistories()
      props.onLoad(props.account)
    }
    // The effect below has no dependencies and would keep the props of the first render; through
    // the effect event it reloads for the account chosen when the resend ends.
    const onResent = useEffectEvent(reload)

    useEffect(() => {
      // Cleared on unmount: the resend still runs to its end, but no reload follows.
      let isOpen = true
      inBackground(resendProvideTxs().then(hadAny => hadAny && isOpen && onResent()))
      return () => {
        isOpen = false
      }
    }, [])

    return (
      <>
        <Screen {...props} />
        <LeftReports onReported={reload} />
      </>
    )
  }
