import { Component } from 'react'
import { currentAppState, onAppStateChange, type AppStateName } from '@/platform/appState'
import { showInfo } from '@/services/toast'
import type { NavigationProps } from './withNavigation'

export const TAG = 'BaseComponent'

const LONG_TOAST = 10_000

const isAway = (state: AppStateName) => state === 'inactive' || state === 'background'

/** A component that is told when its screen or the app comes to the front again. */
export default class BaseComponent<Props extends object = object, State extends object = object> extends Component<
  Props & Partial<NavigationProps>,
  State
> {
  override state = {} as State
  /** Each ends one listening to the navigator. */
  subs: ((() => void) | undefined)[] = []
  appState = currentAppState()
  private stopAppState?: () => void

  override componentDidMount() {
    // The navigator tells a screen only of its own focus.
    this.subs = [this.props.navigation?.addListener('focus', () => this.onResume())]
    this.stopAppState = onAppStateChange(this.handleAppStateChange)
  }

  override componentWillUnmount() {
    for (const stop of this.subs) stop?.()
    this.stopAppState?.()
  }

  onResume(): void {}

  showToastMessage = (message = '') => {
    if (message) showInfo(message, { duration: LONG_TOAST })
  }

  handleAppStateChange = (next: AppStateName) => {
    if (isAway(this.appState) && next === 'active') this.onResume()
    this.appState = next
  }

  isForeground = () => isAway(this.appState) && currentAppState() === 'active'
}
