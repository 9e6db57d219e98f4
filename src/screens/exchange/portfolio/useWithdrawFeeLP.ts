import { useCallback } from 'react'
import { ACCOUNT_CONSTANT } from 'chain-sdk'
import { useAppDispatch } from '@/utils/store/state'
import type { LiquidityProps } from '../components/liquidity/withLiquidity'
import { getDataByShareIdSelector } from '../state/portfolio/portfolioSelectors'

export type OnWithdrawFeeLP = (share: { poolId: string; shareId: string }) => void

/** The share is looked up at the call, so one that has gone meanwhile, as with another account, sends nothing. */
export const useWithdrawFeeLP = (send: LiquidityProps['onCreateWithdrawFeeLP']): OnWithdrawFeeLP => {
  const dispatch = useAppDispatch()
  return useCallback(
    ({ shareId }) => {
      const share = dispatch((_dispatch, getState) => getDataByShareIdSelector(getState())(shareId))
      if (!share) return
      void send({
        fee: ACCOUNT_CONSTANT.MAX_FEE_PER_TX,
        withdrawTokenIDs: [...new Set([share.tokenId1, share.tokenId2, ...Object.keys(share.rewards ?? {})])],
        poolPairID: share.poolId,
        nftID: share.nftId,
        amount1: '0',
        amount2: '0',
      })
    },
    [dispatch, send],
  )
}
