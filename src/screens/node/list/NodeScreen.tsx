/*
 * Builds the node screen by stacking wrappers around the list view. This happens once, when the
 * module loads, so the component types stay the same between renders.
 */
import { withLayout_2 } from '@/components/layout/withLayout'
import { withWalletAndAccounts } from '@/screens/wallet/components/withWalletAndAccounts'
import NodeListView from './NodeListView'
import { withNodeHeader } from './withNodeHeader'
import { withNodesInfo } from './withNodesInfo'
import { withNodeState } from './withNodeState'
import { withNodeUser } from './withNodeUser'
import { withNodeWelcome } from './withNodeWelcome'
import { withNodeWithdraw } from './withNodeWithdraw'
import { withRemoveNode } from './withRemoveNode'
import { withStakeNavigation } from './withStakeNavigation'

/**
 * A wrapper sees just the props added further out: the header reads the list and the welcome flag,
 * so it must stay inside withNodeState and withNodeWelcome.
 */
const enhanceNodeScreen = (View: typeof NodeListView) => {
  const Loaded = withStakeNavigation(withNodesInfo(withNodeUser(withNodeHeader(View))))
  const Kept = withNodeState(withNodeWelcome(withRemoveNode(withNodeWithdraw(Loaded))))
  return withLayout_2(withWalletAndAccounts<object>(() => <Kept />))
}

/** The user's nodes, their rewards, and the ways to add, stake and remove one. */
const NodeScreen = enhanceNodeScreen(NodeListView)

export default NodeScreen
