/*
 * Shows the developer log in a panel laid over the app and lets any code write to it through
 * static methods. Mounting registers the instance that those methods forward to, empties the
 * store, starts a timer and begins listening for uncaught errors. Entries don't pass through this
 * component's state: they go to `logStore`, which `LogList` reads by itself, so the state here
 * holds only whether the panel is open.
 */
import { Component } from 'react'
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { THEME } from '@/theme/presets'
import { STATUSBAR_HEIGHT } from '@/theme/scaling'
import { ScreenHeight } from '@/theme/screenDimensions'
import LogList from './LogList'
import { logStore, type LogLevel } from './logStore'
import { onToolkitError } from './toolkitErrors'

const TAG = 'DeviceLog'
/**
 * The numbers callers pass as `level`; `logInfo` sends 2 and `logSuccess` 4.
 */
const levels: Record<number, LogLevel> = { 1: 'plain', 2: 'info', 3: 'debug', 4: 'success' }

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    top: 2 * STATUSBAR_HEIGHT,
    left: 5,
    right: 5,
    maxHeight: (2 / 3) * ScreenHeight,
    padding: 5,
    borderRadius: 4,
    backgroundColor: COLORS.overlayBlackDark,
  },
  title: { ...THEME.text.mediumTextStyle, fontFamily: FONT.NAME.bold, color: COLORS.white, textAlign: 'right' },
  hidden: { width: 0, height: 0, opacity: 0 },
  list: { flexShrink: 1 },
})

interface State {
  open: boolean
}

/** A panel over the screens that lists what the code logged. While none is mounted, logging does nothing. */
export default class DeviceLog extends Component<object, State> {
  static readonly TAG = TAG
  private static mounted: DeviceLog | undefined

  static log = (text: string, level = 1) => DeviceLog.mounted?.log(text, level)
  static logInfo = (text: string) => DeviceLog.log(text, 2)
  static logSuccess = (text: string) => DeviceLog.log(text, 4)
  static show = () => DeviceLog.mounted?.show()
  static close = () => DeviceLog.mounted?.close()

  /**
   * Starts open except on mainnet, where the title must be pressed first.
   */
  override state: State = { open: !CONSTANT_CONFIGS.isMainnet }
  /**
   * Does nothing until mounting puts the real unsubscriber here.
   */
  private stopListening = () => {}

  override componentDidMount() {
    // Each mount starts with an empty list, so entries of an earlier panel are gone.
    logStore.clear()
    logStore.startTimer(TAG)
    this.stopListening = onToolkitError(message => logStore.add('plain', message))
    DeviceLog.mounted = this
  }

  override componentWillUnmount() {
    this.stopListening()
    // Adds a last entry with how long the panel was mounted, such as 'DeviceLog: 1500 ms'.
    logStore.stopTimer(TAG)
  }

  /**
   * A number that `levels` lacks, such as 9, is logged as 'plain'.
   */
  log = (text: string, level = 1) => logStore.add(levels[level] ?? 'plain', text)

  show = () => {
    if (!this.state.open) this.setState({ open: true })
  }

  close = () => {
    if (this.state.open) this.setState({ open: false })
  }

  handleToggleOnOf = () => (this.state.open ? this.close() : this.show())

  override render() {
    // Closing only shrinks the list's box to nothing; `LogList` stays mounted and keeps following
    // the store.
    const { open } = this.state
    return (
      <View style={styles.panel}>
        <TouchableOpacity onPress={this.handleToggleOnOf}>
          <Text style={styles.title}>{open ? 'Close' : 'Show'}</Text>
        </TouchableOpacity>
        <View style={open ? styles.list : styles.hidden}>
          <LogList />
        </View>
      </View>
    )
  }
}
