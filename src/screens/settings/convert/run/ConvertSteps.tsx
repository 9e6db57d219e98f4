/*
 * Holds the working part of the conversion screen: the list of steps, a line with the wallet's
 * progress text, and the buttons. Pressing Convert dispatches the run, and from then on the title,
 * the disabled state and the notice below follow the store. The progress text doesn't come from
 * the store but is polled from the account's wallet object.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Button from '@/components/buttons/Button'
import Text3 from '@/components/core/Text3'
import { routeNames } from '@/constants/routeNames'
import { faucetUrl } from '@/constants/urls'
import { getDefaultAccountWalletSelector } from '@/screens/coins/state/coinLists'
import { FONT } from '@/theme/font'
import { MESSAGES } from '@/utils/exchange/dexConstants'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { addressOf } from '../../streamline/state/unspentCoins'
import { actionConvertCoins } from '../state/convertActions'
import { convertCoinsDataSelector } from '../state/convertSelectors'
import StepList from './StepList'

/**
 * In milliseconds, so the progress text is read ten times a second.
 */
const POLL_EVERY = 100

const styles = StyleSheet.create({
  panel: { flex: 1, padding: 24 },
  notice: { fontSize: FONT.SIZE.small, lineHeight: 20, minHeight: 20, textAlign: 'center', marginVertical: 16 },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
  button: { width: '48%', height: 50, borderRadius: 8 },
})

/** What the account's transaction is doing right now. */
const DebugText = () => {
  const accountWallet = useAppSelector(getDefaultAccountWalletSelector)
  const [text, setText] = useState('')
  useEffect(() => {
    // An account wallet without a name is not polled; the text then stays as it was, which is
    // empty at first.
    if (accountWallet.name === undefined) return
    // Resetting comes before the first poll, so that the progress of an earlier transaction isn't
    // shown as the current one. With another account wallet the effect runs again: the old timer
    // is cleared, then the new wallet is reset and polled.
    accountWallet.resetProgressTx()
    const timer = setInterval(() => setText(accountWallet.getDebugMessage()), POLL_EVERY)
    return () => clearInterval(timer)
  }, [accountWallet])
  return <Text3 style={styles.notice}>{text}</Text3>
}

const ConvertSteps = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  // `isConverted` stays true until the convert data is cleared, so after a run the button reads
  // "Converted" and can't start a second one, even if some coins failed.
  const { isConverting, isConverted, hasUnspentCoins } = useAppSelector(convertCoinsDataSelector)
  const address = useAppSelector(addressOf)

  return (
    <View style={styles.panel}>
      <StepList />
      <DebugText />
      <View style={styles.buttons}>
        <Button
          seenFirst
          title={isConverted ? 'Converted' : isConverting ? 'Converting...' : 'Convert'}
          style={styles.button}
          // After a switch to an account without old coins, a run would report a success of nothing.
          disabled={isConverting || isConverted || !hasUnspentCoins}
          onPress={() => dispatch(actionConvertCoins())}
        />
        <Button
          title="Faucet"
          style={styles.button}
          onPress={() => navigate(routeNames.WebView, { url: faucetUrl(address) })}
        />
      </View>
      {isConverting && <Text3 style={styles.notice}>{MESSAGES.CONVERT_PROCESS}</Text3>}
    </View>
  )
}

export default ConvertSteps
