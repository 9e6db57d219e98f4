import type { ComponentType } from 'react'
import Header from '@/components/header/Header'
import { useOwnAccount } from './useOwnAccount'

/** Gives a screen its parameters. Opened without them, as a push message can, it shows only its way back. */
export const paramsWrapper =
  <Adds extends object>(title: string, useParams: () => Adds | undefined) =>
  <Props extends object>(Screen: ComponentType<Props>) =>
    function WithParams(props: Omit<Props, keyof Adds>) {
      useOwnAccount()
      const added = useParams()
      return added ? <Screen {...({ ...props, ...added } as unknown as Props)} /> : <Header title={title} />
    }
