/*
 * Centres a tinted bitmap in a 40 by 40 box. Caller props go to the bitmap, so the box cannot be
 * styled from outside.
 */
import { StyleSheet } from 'react-native'
import View from '@/components/core/View'
import { Bitmap, type BitmapProps } from './Bitmap'

const picture = require('@/assets/images/icons/three_dots_ver.png')

const ThreeDotsVerIcon = (props: BitmapProps) => (
  <View style={styles.container}>
    <Bitmap {...props} source={picture} size={[22, 6]} tinted />
  </View>
)

/**
 * Declared below the component, which works because `styles` is read only when it renders.
 */
const styles = StyleSheet.create({
  container: { width: 40, height: 40, borderRadius: 20, justifyContent: 'center', alignItems: 'center' },
})

export default ThreeDotsVerIcon
