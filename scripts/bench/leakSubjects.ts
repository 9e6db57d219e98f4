import type { Page } from 'playwright-core'
import { QIVIDSTR } from 'chain-sdk'
import type { Devnet } from 'devnet'
import { POOLS } from 'devnet/src/seed/pools'
import { entries } from '../../journeys/history'
import { storeNodes } from '../../journeys/nodeList'
import { enterFunded } from '../../journeys/routes'
import { openRoute, readSlice, runAction } from '../../journeys/stage'

/** How a screen learns what to show: by its parameters, or by an action of the stage just before it opens. */
interface Subject {
  params?: object
  action?: [name: string, ...values: unknown[]]
  /** A screen that must lie beneath, and the selector of what it shows once it has loaded. */
  over?: { route: string; shows: string }
}

/** Enters a wallet that has coins, a history and a node. Gives the subjects of the screens that are empty without. */
export const enterWithSubjects = async (
  page: Page,
  network: Devnet,
  node: { product_id: string },
): Promise<Record<string, Subject>> => {
  await page.getByRole('button').first().waitFor()
  await storeNodes(page, [node])
  await page.reload()
  const address = await enterFunded(page, network)

  await runAction(page, 'setSelectedPrivacy', QIVIDSTR)
  await openRoute(page, 'WalletDetail')
  await entries(page).first().click()
  const { tx } = (await readSlice(page, 'history')).detail
  await openRoute(page, 'Market')

  const url = `${network.url}/community`
  const poolId = POOLS[0]!.poolID
  return {
    WebView: { params: { url } },
    Event: { params: { data: { url } } },
    shadeApp: { params: { url } },
    Send: { params: { toAddress: address, amount: '1' } },
    TxHistoryDetail: { action: ['actionSetSelectedTx', tx] },
    Chart: { params: { poolId } },
    OrderLimit: { action: ['actionSetPoolSelected', poolId] },
    ContributePool: { action: ['actionSetContributeID', { poolId, nftId: '' }] },
    StakingDetail: { params: { tokenId: QIVIDSTR } },
    NodeItemDetail: {
      params: { productId: node.product_id },
      over: { route: 'Node', shows: '[data-testid=node-row]' },
    },
    MonitorDetail: { params: { blsKey: 'key' } },
  }
}
