/*
 * Wraps a screen so that the ticket bar is drawn after it, and passes the screen's props through
 * unchanged.
 */
import type { ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import NFTTokenBottomBar from '../../components/tickets/NFTTokenBottomBar'

export const withTicketBottomBar = <Props extends object>(Screen: ComponentType<Props>) => {
  const WithTicketBar = (props: Props) => (
    <HocWrapper>
      <Screen {...props} />
      <NFTTokenBottomBar />
    </HocWrapper>
  )
  return WithTicketBar
}
