import { createContext, useContext } from 'react'
import { StyleSheet } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import Text3 from '@/components/core/Text3'
import { FONT } from '@/theme/font'
import { useAppSelector } from '@/utils/store/state'
import { shadeTokens } from '../state/tokenSelectors'

/** True while the screen's first load may still bring coins. */
export const AwaitsCoinsContext = createContext(false)

const styles = StyleSheet.create({
  place: { margin: 24, marginTop: 48 },
  text: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.regular, lineHeight: 24, textAlign: 'center' },
})

/** Stands in a list of coins while there are no coins at all, and says why. */
const NoMarketCoins = () => {
  const isAwaited = useContext(AwaitsCoinsContext)
  const hasCoins = useAppSelector(state => shadeTokens(state).length > 0)
  if (hasCoins) return null
  if (isAwaited) return <ActivityIndicator style={styles.place} />
  return <Text3 style={[styles.place, styles.text]}>{'The coins could not be loaded.\nPull down to try again.'}</Text3>
}

export default NoMarketCoins
