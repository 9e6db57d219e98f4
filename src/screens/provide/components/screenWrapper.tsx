import type { ComponentType, ReactNode } from 'react'
import Header from '@/components/header/Header'
import { useOwnAccount } from './useOwnAccount'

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
        <>
          <Screen {...({ ...props, ...added } as unknown as Props)} />
          {beside}
        </>
      )
    }

/** The same for a screen's parameters. Opened without them, as a push message can, it shows only its way back. */
export const paramsWrapper =
  <Adds extends object>(title: string, useParams: () => Adds | undefined) =>
  <Props extends object>(Screen: ComponentType<Props>) =>
    function WithParams(props: Omit<Props, keyof Adds>) {
      useOwnAccount()
      const added = useParams()
      return added ? <Screen {...({ ...props, ...added } as unknown as Props)} /> : <Header title={title} />
    }
