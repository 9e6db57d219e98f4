import { StatusBar as NativeStatusBar, View } from 'react-native'
import { device } from '@/platform/device'
import { isIOS } from '@/theme/platformInfo'
import { useColors } from '@/theme/useColors'

const IOS_HEIGHT = device.hasNotch ? 40 : 20

/** Height of the strip behind the system's status bar. Text sizes and headers use `STATUSBAR_HEIGHT` instead. */
export const STATUS_BAR_HEIGHT = isIOS() ? IOS_HEIGHT : (NativeStatusBar.currentHeight ?? 0)

interface StatusBarProps {
  /** Name of the current route; the bar looks the same on all of them. */
  currentScreen?: string
}

/** Paints the area of the system's status bar in the colour of the page. Mounted once, above everything. */
const StatusBar = (_props: StatusBarProps) => {
  const { background2 } = useColors()
  const bar = <NativeStatusBar barStyle="light-content" backgroundColor={background2} />
  if (!isIOS()) return bar
  return <View style={{ width: '100%', height: STATUS_BAR_HEIGHT, backgroundColor: background2 }}>{bar}</View>
}

export default StatusBar
