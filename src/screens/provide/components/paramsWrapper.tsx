import type { ComponentType } from 'react'
import NothingToShow from '@/components/layout/NothingToShow'
import { useOwnAccount } from './useOwnAccount'

/** Gives a screen its parameters. Opened without them, as a push message can, it says so. */
export const paramsWrapper =
  <Adds extends object>(title: string, useParams: () => Adds | undefined) =>
  <Props extends object>(Screen: ComponentType<Props>) =>
    function WithParams(props: Omit<Props, keyof Adds>) {
      useOwnAccount()
      const added = useParams()
      return added ? <Screen {...({ ...props, ...added } as unknown as Props)} /> : <NothingToShow title={title} />
    }
