import { View } from 'react-native'

/** Lies in the button, beyond its edges too, so what hits it presses the button. What is drawn later wins, as on phones. */
export const HitArea = ({ slop }: Parameters<typeof import('./HitArea').HitArea>[0]) => {
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = typeof slop === 'number' ? { top: slop, right: slop, bottom: slop, left: slop } : slop
  return <View style={{ position: 'absolute', top: -top, right: -right, bottom: -bottom, left: -left }} />
}
