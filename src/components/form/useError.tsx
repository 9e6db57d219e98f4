import { useMemo, type ReactElement } from 'react'
import { useStore } from 'react-redux'
import Text from '@/components/core/Text'
import { routeNames } from '@/constants/routeNames'
import { faucetUrl } from '@/constants/urls'
import { navigationService } from '@/services/navigationService'
import { MESSAGES } from '@/utils/exchange/dexConstants'
import { defaultAccount } from '@/utils/store/defaultAccount'
import type { RootState } from '@/utils/store/state'
import { tradeConfirmStyles as styles } from './tradeConfirmStyles'

/**
 * The error as the user sees it: the message itself, except that a message about missing QIV for the fee
 * becomes a sentence with a link to the page that gives some.
 */
export const useError = (message?: string | null): string | ReactElement => {
  const store = useStore<RootState>()
  return useMemo(() => {
    const text = message || ''
    if (!text.includes('Faucet') && !text.includes(MESSAGES.NOT_ENOUGH_QIV_NETWORK_FEE)) return text
    const url = faucetUrl(defaultAccount.of(store.getState()).paymentAddress)
    return (
      <Text style={styles.error}>
        Not enough coin to spend, please get some QIV at{' '}
        <Text
          style={[styles.error, { textDecorationLine: 'underline' }]}
          accessibilityRole="link"
          onPress={() => navigationService.navigate(routeNames.WebView, { url })}
        >
          Faucet
        </Text>{' '}
        tab in home screen.
      </Text>
    )
  }, [message, store])
}
