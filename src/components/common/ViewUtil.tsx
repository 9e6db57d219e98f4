import debounce from 'lodash/debounce'
import ActivityIndicator, { type ActivityIndicatorProps } from '@/components/core/ActivityIndicator'

/** Small pieces for use inside a view. */
export const ViewUtil = {
  loadingComponent: (props?: ActivityIndicatorProps) => <ActivityIndicator animating size="small" {...props} />,
}

/**
 * Guards a handler against quick taps: it runs at once, and not again until there was no tap for a second.
 * Each call makes a new guard, so make it once, outside the drawing.
 */
export const onClickView = <Arguments extends unknown[], Result>(handler: (...args: Arguments) => Result) =>
  debounce(handler, 1000, { leading: true, trailing: false })
