import { apiServiceClient } from '@/services/apiServiceClient'
import { deviceApi } from './deviceApi'
import { buildUrl, getURL, handleRefreshToken } from './getURL'
import { logApi } from './logApi'
import { NodeApiUrls } from './NodeApiUrls'
import { orderApi } from './orderApi'
import { stakeApi } from './stakeApi'
import { vendorApi } from './vendorApi'

const askChain = (method: string) =>
  apiServiceClient.post(NodeApiUrls.DEVICE, { jsonrpc: '1.0', method, params: [], id: 1 })

/** All that the node features ask over HTTP: of the vendor, the maker's services and the device itself. */
export const NodeApi = {
  getURL,
  handleRefreshToken,
  buildUrl,
  ...vendorApi,
  ...stakeApi,
  ...orderApi,
  ...deviceApi,
  ...logApi,
  getBeaconBestStateDetail: () => askChain('getbeaconbeststatedetail'),
  getListRewardAmount: () => askChain('listrewardamount'),
}
