import OneRowCoin from '../../components/OneRowCoin'
import type { StakingPoolItem } from '../../state/staking/stakeSelectors'

/** A coin that can be picked for a stake, unless the wallet holds none of it. */
const PoolBalanceRow = ({ pool, onPick }: { pool: StakingPoolItem; onPick: (tokenID: string) => void }) => (
  <OneRowCoin
    token={pool.token}
    valueText={pool.userBalanceStr}
    data={pool.tokenId}
    disabled={!pool.userBalance}
    onPress={onPick}
  />
)

export default PoolBalanceRow
