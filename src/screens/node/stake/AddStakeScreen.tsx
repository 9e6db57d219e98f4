/*
 * Takes the node from the route, reads its balance and shows the stake form once that is known.
 * From there the user either sends the stake or goes to the exchange with the missing amount
 * filled in. Without a device, or without an account that can sign, `NoNode` appears and neither
 * hook runs.
 */
import { ACCOUNT_CONSTANT } from 'chain-sdk'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { QIV } from '@/constants/coins'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { MAX_FEE_PER_TX } from '@/constants/fees'
import type { MasterKeyAccount } from '@/screens/wallet/models/MasterKeyModel'
import { switchMasterKey } from '@/screens/wallet/state/master-key/switchMasterKey'
import type { Device } from '@/services/node/Device'
import { inBackground } from '@/utils/async/inBackground'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch } from '@/utils/store/state'
import BalanceFailure from '../components/BalanceFailure'
import { nodeIn, signingAccount } from '../models/signingAccount'
import { actionStakeNode } from '../state/selfStake'
import NoNode from './NoNode'
import StakeForm from './StakeForm'
import { useNodeBalance } from './useNodeBalance'
import { useStakePress } from './useStakePress'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    AddStake: { device: Device }
  }
}

const AddStake = ({ device, account }: { device: Device; account: MasterKeyAccount }) => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const { balance, hasFailed, reload } = useNodeBalance(device)
  const { onPress, isBusy } = useStakePress(() => dispatch(actionStakeNode(device)), 'You staked successfully.')

  const buy = (missing: number) => {
    // The wallet turns to the node's own account, since that is the one whose balance falls short.
    // The switch isn't awaited, so the exchange opens at once.
    inBackground(dispatch(switchMasterKey(account.MasterKeyName, account.AccountName)))
    navigate('Trade', { inputTokenId: CONSTANT_CONFIGS.USDT_TOKEN_ID, outputTokenId: QIV.id, outputValue: missing })
  }

  // The test is for `undefined`, not for truth: a balance of 0 is a known one and must open the
  // form with its offer to buy. A known balance also goes before `hasFailed`, so the retry view
  // shows only while there is no number at all.
  return (
    <>
      <Header title="Stake" />
      <ScrollViewBorder>
        {balance !== undefined ? (
          <StakeForm
            accountName={account.AccountName}
            amount={ACCOUNT_CONSTANT.StakingAmount}
            fee={MAX_FEE_PER_TX}
            balance={balance}
            isVNode={device.IsVNode}
            staking={isBusy}
            onStake={onPress}
            onBuy={buy}
          />
        ) : hasFailed ? (
          <BalanceFailure onRetry={reload} />
        ) : (
          <ActivityIndicator size="small" />
        )}
      </ScrollViewBorder>
    </>
  )
}

/** Stakes a node from its own account, or leads to the exchange for the QIV that it lacks. */
const AddStakeScreen = () => {
  const device = nodeIn(useParam('AddStake', 'device'))
  const account = device && signingAccount(device)
  // The key ties balance and press state to one node: if the route gets another device, the form
  // is mounted anew instead of showing the former node's numbers.
  return account ? <AddStake key={device.ProductId} device={device} account={account} /> : <NoNode title="Stake" />
}

export default withLayout_2(AddStakeScreen)
