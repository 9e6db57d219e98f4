import { useMemo, type ReactElement } from 'react'
import { useStore } from 'react-redux'
import Text from '@/components/core/Text'
import { MESSAGES } from '@/constants/messages'
import { routeNames } from '@/constants/routeNames'
import { faucetUrl } from '@/constants/urls'
import { navigationService } from '@/services/navigationService'
import { MESSAGES as DEX_MESSAGES } from '@/utils/exchange/dexConstants'
import { defaultAccount } from '@/utils/store/defaultAccount'
import type { RootState } from '@/utils/store/state'
import { tradeConfirmStyles as styles } from './tradeConfirmStyles'

/**
 * The error as the user sees it: the message itself, except that one about missing QIV for the fee brings a link to the
 * page that gives some.
 */
export const useError = (message?: string | null): string | ReactElement => {
  const store = useStore<RootState>()
  return useMemo(() => {
    const text = message || ''
    const isShortfall = text.includes(MESSAGES.NOT_ENOUGH_NETWORK_FEE)
    if (!isShortfall && !text.includes('Faucet') && !text.includes(DEX_MESSAGES.NOT_ENOUGH_QIV_NETWORK_FEE)) return text
    const url = faucetUrl(defaultAccount.of(store.getState()).paymentAddress)
    return (
      <Text style={styles.error}>
        {/* Other words may stand before it, such as what has been sent already. */}
        {isShortfall ? `${text} You can get some at the ` : 'Not enough coin to spend, please get some QIV at '}
        <Text
          style={[styles.error, { textDecorationLine: 'underline' }]}
          accessibilityRole="link"
          onPress={() => navigationService.navigate(routeNames.WebView, { url })}
        >
          Faucet
        </Text>
        {isShortfall ? '.' : ' tab in home screen.'}
      </Text>
    )
  }, [message, store])
}
