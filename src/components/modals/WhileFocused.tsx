import { NavigationContext, useIsFocused } from '@react-navigation/native'
import { useContext, type PropsWithChildren } from 'react'

const InScreen = ({ children }: PropsWithChildren) => (useIsFocused() ? children : null)

/**
 * For dialogs that long work opens: they would cover whatever screen is in front by then, the passcode lock too. So
 * they wait for their own screen. What belongs to no screen always shows.
 */
const WhileFocused = ({ children }: PropsWithChildren) =>
  useContext(NavigationContext) ? <InScreen>{children}</InScreen> : children

export default WhileFocused
