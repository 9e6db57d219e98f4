import type { ComponentType, ReactNode } from 'react'
import HocWrapper from '../core/HocWrapper'

/**
 * Makes a screen wrapper of a hook, whose result the screen gets as further properties. What it gives as `beside`,
 * such as a dialog, is drawn after the screen.
 */
export const screenWrapper =
  <Needs extends object, Adds extends object>(useAdded: (props: Needs) => Adds & { beside?: ReactNode }) =>
  <Props extends object>(Screen: ComponentType<Props>) =>
    function Wrapped(props: Omit<Props, keyof Adds> & Needs) {
      const { beside, ...added } = useAdded(props)
      return (
        <HocWrapper>
          <Screen {...({ ...props, ...added } as unknown as Props)} />
          {beside}
        </HocWrapper>
      )
    }
