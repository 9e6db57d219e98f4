/*
 * Covers the time in which the wallet opens, and its failure. A failure shows at once, with a
 * retry and, if the caller passes `onImport`, the ways to restore. A first wait shows nothing
 * until it is late, then a spinner with a caption.
 */
import { StyleSheet, View } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import Text from '@/components/core/Text'
import { FONT } from '@/theme/font'
import KeptPhrases from '../components/KeptPhrases'
import NetworkWayBack from '../components/NetworkWayBack'
import StartNotice from '../components/StartNotice'
import TextLink from '../components/TextLink'
import { useIsLate } from '../components/useIsLate'

export interface GetStartedLoaderProps {
  loading: boolean
  errorMsg?: string
  onRetry: () => void
  /** Offered beside the retry when it may not help. */
  onImport?: () => void
}

const styles = StyleSheet.create({
  loader: { flex: 1, justifyContent: 'center', alignItems: 'center', gap: 24 },
  caption: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium, lineHeight: 28, textAlign: 'center' },
})

/** The wallet is opening, or could not be opened. */
const GetStartedLoader = ({ loading, errorMsg = '', onRetry, onImport }: GetStartedLoaderProps) => {
  // Counts from the mount, not from the latest retry, and stands above the returns because it is a
  // hook.
  const isLate = useIsLate()
  if (!loading && errorMsg) {
    return (
      <StartNotice text={errorMsg} button="Retry" onPress={onRetry}>
        {onImport && <TextLink title="Restore from phrase" onPress={onImport} />}
        {onImport && <KeptPhrases />}
        <NetworkWayBack />
      </StartNotice>
    )
  }
  // A retry that still carries the last error skips the delay, and shows the spinner without the
  // caption.
  if (!isLate && !errorMsg) return null
  return (
    <View style={styles.loader}>
      {loading && <ActivityIndicator size="large" />}
      {loading && !errorMsg && <Text style={styles.caption}>{'Entering quorlan mode\nfor your crypto...'}</Text>}
    </View>
  )
}

export default GetStartedLoader
