import type { Insets } from 'react-native'

/** What a browser needs in a button that has a `hitSlop`. A phone widens the button by itself. */
export const HitArea = (_props: { slop: Insets | number }): null => null
