import { CommonUtils } from '@/utils/device/CommonUtils'
import { uncheckedRoute, type OpenRoute } from '@/utils/navigation/routeParams'
import BaseComponent from './BaseComponent'

export interface LoadingState {
  loading?: boolean
}

/** What the class screens of the nodes share. Export one through `withNavigation`, which gives it its navigator. */
export default class BaseScreen<
  Props extends object = object,
  State extends object = LoadingState,
> extends BaseComponent<Props, State & LoadingState> {
  override state = { loading: false } as State & LoadingState

  onPressBack = () => this.props.navigation?.goBack()

  goToScreen: OpenRoute = (name: string, params?: object) =>
    this.props.navigation?.navigate(...uncheckedRoute(name, { ...params, goBackKey: this.props.route?.key }))

  /** Leaves the stack with that one screen. */
  replaceScreen: OpenRoute = (name: string, params: object = {}) => {
    if (this.props.navigation) CommonUtils.resetRoute(this.props.navigation, ...uncheckedRoute(name, params))
  }

  set Loading(loading: boolean) {
    this.setState(state => ({ ...state, loading }))
  }

  get isLoading(): boolean {
    return this.state.loading || false
  }
}
