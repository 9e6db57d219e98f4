import { memo, useEffect, useRef, useState } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import BtnClose from '@/components/buttons/BtnClose'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import Text from '@/components/core/Text'
import { KeepAwake } from '@/platform/KeepAwake'
import { isDebug } from '@/startConfig'
import { COLORS } from '@/theme/colors'
import { useColors } from '@/theme/useColors'
import { defaultAccount, type DefaultAccount } from '@/utils/store/defaultAccount'
import { useAppSelector } from '@/utils/store/state'
import { walletAccess, type WalletAccess } from '@/utils/store/walletAccess'
import { progressStyles } from './progressStyles'
import PureModal from './PureModal'
import { useTxProgress } from './useTxProgress'

interface LoadingTxModalProps {
  /** A line of context under the percentage. */
  text?: string
  /** For a run of several transactions: how many there are, and how many are complete. */
  totalTimes?: number
  currentTime?: number
  /** Texts in place of the standard warning. */
  descFactories?: readonly { desc: string; styled?: StyleProp<TextStyle> }[] | null
  /** Whose transaction is followed; the current account and keychain when left out. */
  account?: DefaultAccount
  wallet?: ReturnType<WalletAccess['walletSelector']>
  /** Covers the window that it stands in, as a part of it. On iOS one of two windows that go at once would stay. */
  inWindow?: boolean
}

const DONE = 100
const CLOSE_AFTER = 1000

const styles = StyleSheet.create({
  panel: { flex: 1, justifyContent: 'center', alignItems: 'center', backgroundColor: COLORS.overlayBlackDark },
  card: {
    marginHorizontal: 25,
    borderRadius: 13,
    alignSelf: 'stretch',
    paddingHorizontal: 20,
    paddingVertical: 50,
  },
  // Its first line must stay one line on a narrow phone.
  warning: { marginHorizontal: -16 },
  close: { position: 'absolute', top: 5, right: 5 },
})

/**
 * Covers the screen while a transaction is built and sent, and closes itself once it is done. It never opens
 * again: mount it afresh for each piece of work, and unmount it when the work ends.
 */
const LoadingTxModal = ({
  text = '',
  totalTimes,
  currentTime = 0,
  descFactories = null,
  account: givenAccount,
  wallet: givenWallet,
  inWindow,
}: LoadingTxModalProps) => {
  const currentAccount = useAppSelector(defaultAccount.of)
  const currentWallet = useAppSelector(walletAccess.walletSelector)
  const account = givenAccount ?? currentAccount
  const wallet = givenWallet ?? currentWallet
  const { grey7 } = useColors()
  const { top } = useSafeAreaInsets()

  const [open, setOpen] = useState(false)
  const startedAt = useRef(0)
  const closing = useRef<ReturnType<typeof setTimeout> | undefined>(undefined)
  const close = () => setOpen(false)

  const { percent, message } = useTxProgress(open, [account, wallet], latest => {
    if (latest === DONE) closing.current ??= setTimeout(close, CLOSE_AFTER)
  })

  const first = useRef([account, wallet] as const).current
  useEffect(() => {
    let gone = false
    const start = () => {
      if (gone) return
      startedAt.current = Date.now()
      setOpen(true)
    }
    // Where the progress can't be reset there is none to show; the caller reports what went wrong.
    walletAccess.resetProgressTx(...first).then(start, () => undefined)
    return () => {
      gone = true
      clearTimeout(closing.current)
    }
  }, [first])

  const shown = totalTimes ? Math.floor((currentTime * DONE + percent) / totalTimes) : percent
  const rows =
    descFactories ??
    (percent < DONE ? [{ desc: 'Please do not navigate away till this\nwindow closes.', styled: styles.warning }] : [])

  const content = (
    <View style={styles.panel}>
      <KeepAwake />
      <View style={[styles.card, { backgroundColor: grey7 }]}>
        {percent === DONE && <BtnClose size={20} style={styles.close} onPress={close} />}
        <ActivityIndicator size="large" />
        <Text style={progressStyles.percent}>{`${shown}%`}</Text>
        {!!text && <Text style={progressStyles.notice}>{text}</Text>}
        {rows.map(({ desc, styled }, index) => (
          <Text key={index} style={[progressStyles.notice, styled]}>
            {desc}
          </Text>
        ))}
        {isDebug() && (
          <>
            {!!message && <Text style={progressStyles.notice}>{message}</Text>}
            <Text
              style={progressStyles.notice}
            >{`${Math.floor((Date.now() - startedAt.current) / 1000)} seconds`}</Text>
          </>
        )}
      </View>
    </View>
  )

  if (inWindow) return open && <View style={[StyleSheet.absoluteFill, { top: -top }]}>{content}</View>
  return <PureModal aria-label="Transaction in progress" visible={open} content={open && content} />
}

export default memo(LoadingTxModal)
