/*
 * Draws the centred picture and message that stand where a coin's history would be when it has no
 * entries. Both exported components read the selected coin from the store and hand a finished text
 * to one shared layout, so they need no props.
 */
import { StyleSheet, View, type ImageStyle } from 'react-native'
import Image from '@/components/core/Image'
import Text3 from '@/components/core/Text3'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { FONT } from '@/theme/font'
import { useAppSelector } from '@/utils/store/state'

const shield = require('@/assets/images/icons/shield.png')

export const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  text: { fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.regular, lineHeight: 24, textAlign: 'center' },
  image: { width: 52, height: 60, marginBottom: 30 },
})

/**
 * Comes after styles.image in the style array, so it overrides the width of 52 and gives a 60 by
 * 60 box. The height and margin stay.
 */
const SQUARE = { width: 60 }

const Notice = ({ text, imageStyle }: { text: string; imageStyle?: ImageStyle }) => (
  <View style={styles.container}>
    <Image source={shield} resizeMode="contain" style={[styles.image, imageStyle]} />
    <Text3 style={styles.text}>{text}</Text3>
  </View>
)

/** In place of QIV's history. */
export const MainCryptoEmptyHistory = () => {
  // The fallback below uses ||, so an empty externalSymbol also gives way to symbol.
  const { externalSymbol, symbol } = useAppSelector(selectedPrivacy)
  const text = `${externalSymbol || symbol} is fuel for Quorlan. Use it to buy,\nsell and spend crypto privately.`
  return <Notice text={text} imageStyle={SQUARE} />
}

/** In place of the history of a coin that can be deposited; nothing for others. */
const EmptyHistory = () => {
  // A coin without isDeposable renders null, which leaves the list blank rather than inviting a
  // deposit that can't be made.
  const { isDeposable, externalSymbol, symbol } = useAppSelector(selectedPrivacy)
  return isDeposable ? (
    <Notice text={`Trade some ${externalSymbol || symbol} to start\ntransacting anonymously.`} />
  ) : null
}

export default EmptyHistory
