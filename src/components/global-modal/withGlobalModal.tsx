import type { ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import GlobalModal from './GlobalModal'

/** Lets the app's modal be shown while the screen is mounted. */
export const withGlobalModal = <Props extends object>(Screen: ComponentType<Props>) => {
  const ModalScreen = (props: Props) => (
    <HocWrapper>
      <Screen {...props} />
      <GlobalModal />
    </HocWrapper>
  )
  return ModalScreen
}
