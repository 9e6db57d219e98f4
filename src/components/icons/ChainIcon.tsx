/*
 * Draws the chain mark centred in a thin grey ring.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { COLORS } from '@/theme/colors'
import { chain } from './drawings/general'
import { Picture } from './Picture'

const ChainIcon = () => (
  <View style={styles.ring}>
    <Picture drawing={chain} />
  </View>
)

/**
 * The radius of 25 is more than half the side of 30, so the square is rounded to a full circle.
 */
const styles = StyleSheet.create({
  ring: {
    width: 30,
    height: 30,
    borderRadius: 25,
    borderWidth: 1,
    borderColor: COLORS.colorGrey4,
    justifyContent: 'center',
    alignItems: 'center',
  },
})

export default memo(ChainIcon)
