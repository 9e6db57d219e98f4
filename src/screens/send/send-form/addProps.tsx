import type { ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'

/** Makes a wrapper of a hook: it passes on every property that it gets, and adds what the hook gives. */
export const addProps =
  <Added extends object, Needed extends object = object>(useAdded: (props: Needed) => Added) =>
  <Props extends object>(Inner: ComponentType<Props>) =>
    function WithAddedProps(props: Omit<Props, keyof Added> & Needed) {
      const all = { ...props, ...useAdded(props) } as unknown as Props
      return (
        <HocWrapper>
          <Inner {...all} />
        </HocWrapper>
      )
    }
