/*
 * Builds the fixed list of network records from the addresses in the settings and the test chain
 * configurations of the chain library. Parts that several networks share are small objects or
 * functions spread into the records, so a change to one reaches every network that spreads it. A
 * field is simply absent where a network has nothing for it: `local` and `testnode` name no coin
 * service, vault or shard number. Only `mainnet` is marked as the default. Records are also picked
 * by their `id`, so renaming one breaks such lookups.
 */
import { BSC_CONSTANT, PANCAKE_CONSTANTS, WEB3_CONSTANT } from 'chain-sdk/src/constants'
import {
  apiServices,
  chartPages,
  coinServices,
  explorers,
  fullNodes,
  outsideNodes,
  portalServices,
  transactionServices,
  vaultContracts,
} from '@/settings'
import type { ServerRecord } from './ServerRecord'

/**
 * Spread into every record, so both fields are always present as text and never undefined.
 */
const noLogin = { username: '', password: '' }

/** Networks whose coin service also takes the transactions and the requests. */
const onCoinService = (coinService: string) => ({
  coinServices: coinService,
  pubsubServices: `${coinService}/txservice`,
  requestServices: coinService,
})

/**
 * For networks that use one and the same contract address on both chains. `testnet1` and `devtest`
 * have two different ones and take `secondTestVaults` instead.
 */
const oneVault = (address: string) => ({ QlnContractAddress: address, QlnBSCContractAddress: address })
const secondTestVaults = {
  QlnContractAddress: vaultContracts.test2Ethereum,
  QlnBSCContractAddress: vaultContracts.test2Bsc,
}

/**
 * Each `host` stands after the spread so that it wins over a host in the library's configuration;
 * the other way round, the address from the settings could be lost. Only `testnet` and `devtest`
 * spread this. The other records leave the three fields out, `testnet1` and `portal` among them,
 * although their vaults are test contracts too.
 */
const testChains = {
  bscConfigs: { ...BSC_CONSTANT.BSC_TESTNET_CONFIGS, host: outsideNodes.bsc.test },
  pancakeConfigs: PANCAKE_CONSTANTS.PANCAKE_TESTNET_CONFIGS,
  web3Configs: { ...WEB3_CONSTANT.WEB3_TESTNET_CONFIGS, host: outsideNodes.ethereum.test },
}

/** Every network the app knows, in the order in which the network settings list them. */
export const builtInServers: readonly ServerRecord[] = [
  {
    id: 'local',
    name: 'Local',
    default: false,
    address: fullNodes.local,
    ...noLogin,
    portalServices: portalServices.development,
  },
  {
    id: 'testnet',
    name: 'Testnet',
    default: false,
    address: fullNodes.testnet,
    ...noLogin,
    ...onCoinService(coinServices.staging),
    tradeServices: coinServices.staging,
    apiServices: apiServices.staging,
    portalServices: portalServices.test,
    explorer: explorers.test,
    webviewChartServices: chartPages.staging,
    shardNumber: 8,
    ...oneVault(vaultContracts.test),
    ...testChains,
  },
  { id: 'testnode', name: 'Test Node', default: false, address: fullNodes.testnode, ...noLogin },
  {
    id: 'mainnet',
    name: 'Mainnet',
    default: true,
    address: fullNodes.mainnet,
    ...noLogin,
    ...onCoinService(coinServices.production),
    tradeServices: coinServices.production,
    apiServices: apiServices.production,
    portalServices: portalServices.production,
    explorer: explorers.production,
    webviewChartServices: chartPages.production,
    shardNumber: 8,
    ...oneVault(vaultContracts.production),
  },
  {
    id: 'testnet1',
    name: 'Testnet 1',
    default: false,
    address: fullNodes.testnet1,
    ...noLogin,
    ...onCoinService(coinServices.staging2),
    tradeServices: coinServices.staging2,
    apiServices: apiServices.test2,
    portalServices: portalServices.development,
    explorer: explorers.test2,
    shardNumber: 8,
    ...secondTestVaults,
  },
  {
    id: 'devtest',
    name: 'Dev test server',
    default: false,
    address: fullNodes.devtest,
    ...noLogin,
    coinServices: coinServices.development,
    pubsubServices: transactionServices.development,
    requestServices: transactionServices.development,
    tradeServices: coinServices.development,
    apiServices: apiServices.test2,
    portalServices: portalServices.development,
    explorer: explorers.test2,
    webviewChartServices: chartPages.staging,
    shardNumber: 2,
    ...secondTestVaults,
    ...testChains,
  },
  {
    id: 'beta',
    name: 'Beta',
    default: false,
    address: fullNodes.mainnet,
    ...noLogin,
    ...onCoinService(coinServices.beta),
    tradeServices: coinServices.beta,
    apiServices: apiServices.production,
    portalServices: portalServices.development,
    explorer: explorers.production,
    webviewChartServices: chartPages.production,
    shardNumber: 8,
    ...oneVault(vaultContracts.production),
  },
  {
    id: 'portal',
    name: 'Portal',
    default: false,
    address: fullNodes.portal,
    ...noLogin,
    ...onCoinService(coinServices.staging),
    apiServices: apiServices.staging,
    portalServices: portalServices.private,
    explorer: explorers.test,
    webviewChartServices: chartPages.staging,
    shardNumber: 8,
    ...oneVault(vaultContracts.test),
  },
]
