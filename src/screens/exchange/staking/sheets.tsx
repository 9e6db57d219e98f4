/*
 * Builds the actions that open staking sheets, each on top of the one before: any closable
 * content, then a titled sheet with name and amount columns, then the rewards as its rows. Nothing
 * appears until a caller dispatches the result.
 */
import type { ReactNode } from 'react'
import ModalBottomSheet from '@/components/global-modal/ModalBottomSheet'
import { actionToggleModal } from '@/components/global-modal/modalSlice'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import type { DisplayAmount } from '@/utils/numbers/formatUtils'
import HeaderRow from '../components/HeaderRow'
import OneRowCoin from '../components/OneRowCoin'

/** Shows what a tap beside it closes. */
export const actionShowClosable = (data: ReactNode) =>
  actionToggleModal({ data, visible: true, shouldCloseModalWhenTapOverlay: true })

export const actionShowCoinSheet = (title: string, rows: ReactNode) =>
  actionShowClosable(
    <ModalBottomSheet title={title} headerView={<HeaderRow array={['Name', 'Amount']} />} contentView={rows} />,
  )

/**
 * The rows are keyed by `tokenId`, so `rewards` should hold each coin only once.
 */
export const actionShowRewards = (rewards: readonly { token: MaybeCoin; rewardStr: DisplayAmount }[]) =>
  actionShowCoinSheet(
    'Rewards',
    rewards.map(({ token, rewardStr }) => <OneRowCoin key={token.tokenId} token={token} valueText={rewardStr} />),
  )
