import { useIsFocused } from '@react-navigation/native'
import type { ReactNode } from 'react'

/** For dialogs that long work opens: they would cover whatever screen is in front by then, the passcode lock too. */
const WhileFocused = ({ children }: { children: ReactNode }) => (useIsFocused() ? children : null)

export default WhileFocused
