/*
 * Draws a coin's picture in a circle, finding the image by the coin's id through a store selector
 * that yields a lookup function.
 */
import { StyleSheet } from 'react-native'
import ImageCached from '@/components/common/ImageCached'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { useAppSelector } from '@/utils/store/state'

/**
 * The radius is half of the side: 16 of 32.
 */
const styles = StyleSheet.create({ icon: { width: 32, height: 32, borderRadius: 16, marginRight: 12 } })

/** Stands at the left of a coin's row. */
const CoinIcon = ({ id }: { id: string }) => (
  <ImageCached uri={useAppSelector(getPrivacyDataByTokenID)(id).iconUrl} style={styles.icon} />
)

export default CoinIcon
