import type { ComponentType } from 'react'

/** Makes a wrapper of the Node screen out of a hook: it passes all props on, with those that the hook adds. */
export const nodeLayer =
  <Needs extends object, Added extends object>(useAdded: (props: Needs) => Added) =>
  <Props extends object>(Screen: ComponentType<Props>) =>
    function NodeLayer(props: Omit<Props, keyof Added> & Needs) {
      const added = useAdded(props)
      return <Screen {...({ ...props, ...added } as unknown as Props)} />
    }
