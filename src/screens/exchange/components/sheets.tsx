/*
 * Builds the actions that open the global modal with ready content. Each helper wraps the one
 * before it: any node, then a sheet with a title and two column heads, then that sheet filled with
 * rewards. Nothing appears until the caller dispatches the result.
 */
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import ModalBottomSheet from '@/components/global-modal/ModalBottomSheet'
import { actionToggleModal } from '@/components/global-modal/modalSlice'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import type { DisplayAmount } from '@/utils/numbers/formatUtils'
import HeaderRow from './HeaderRow'
import OneRowCoin from './OneRowCoin'

const styles = StyleSheet.create({ header: { marginBottom: 24 } })

/** Shows what a tap beside it closes. */
export const actionShowClosable = (data: ReactNode) =>
  actionToggleModal({ data, visible: true, shouldCloseModalWhenTapOverlay: true })

/**
 * The column heads are fixed, so the rows should hold a name and an amount.
 */
export const actionShowCoinSheet = (title: string, rows: ReactNode) =>
  actionShowClosable(
    <ModalBottomSheet
      title={title}
      headerView={<HeaderRow array={['Name', 'Amount']} style={styles.header} />}
      contentView={rows}
    />,
  )

/**
 * Keyed by position, so one coin may occur twice among the rewards.
 */
export const actionShowRewards = (rewards: readonly { token: MaybeCoin; rewardStr: DisplayAmount }[]) =>
  actionShowCoinSheet(
    'Rewards',
    rewards.map(({ token, rewardStr }, index) => <OneRowCoin key={index} token={token} valueText={rewardStr} />),
  )
