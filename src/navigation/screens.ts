/*
 * Ties each route name to a loader for its screen, in one table for the main stack and one for the
 * first run. Each `feature` call keeps one slot for its loaded module, and the loaders made from
 * it share that slot. Building the tables requests none of the feature scripts, because each
 * `import()` sits in an arrow that runs only when a loader is called. `GetStartedScreen` and
 * `AddPinScreen` are imported directly instead, so `atHand` can give them without a wait.
 */
import type { RouteName } from '@/constants/routeNames'
import GetStartedScreen from '@/screens/shell/get-started/GetStartedScreen'
import AddPinScreen from '@/screens/shell/pin/AddPinScreen'
import { atHand, feature } from './feature'
import type { ScreenLoader } from './lazyScreen'

// One script a feature. A new screen takes a line in its feature's `screens.ts`, and its route's line below.
const coins = feature(() => import('@/screens/coins/screens'))
/**
 * Lies in the settings folder but has a slot of its own: after `Settings` has loaded, `Convert`
 * still has to call its own loader.
 */
const convert = feature(() => import('@/screens/settings/convert/screens'))
/**
 * The Trade tab imports `TradeScreen` by itself and doesn't fill this slot. The `Trade` route
 * does, and after it `ReviewOrder` is drawn without a wait.
 */
const exchange = feature(() => import('@/screens/exchange/screens'))
/**
 * Holds `WalletDetail` and `ReceiveCrypto` as well as the transaction details, so find a route's
 * feature by its line in the table, not by its name.
 */
const history = feature(() => import('@/screens/history/screens'))
/**
 * `TradeHistory` comes from here but `TradeOrderHistory` from `exchange`. The name passed to a
 * loader must be an export of that very feature, or it doesn't compile.
 */
const legacyExchange = feature(() => import('@/screens/legacy-exchange/screens'))
/**
 * `UnshieldPortal`, `UnShieldModal` and `WhyUnshield` are taken from `send`, so having opened
 * `Shield` doesn't put them at hand.
 */
const shield = feature(() => import('@/screens/shield/screens'))
/**
 * `MainTabBar`, `Market` and `preloadHome` must share this one slot. A second `feature` call over
 * the same import would keep its own, and the preload would leave that one empty.
 */
const home = feature(() => import('./homeScreens'))
/**
 * Separate from `node`, so going from `Node` to `BuyNodeScreen` for the first time can show the
 * loading page again.
 */
const nodeShop = feature(() => import('@/screens/node-device/buy/screens'))
/**
 * The parent folder of `nodeShop`, yet neither fills the other's slot. The key `GetStaredAddNode`
 * has to match `RouteName` letter for letter, whatever the export is called.
 */
const nodeDevice = feature(() => import('@/screens/node-device/screens'))
/**
 * `NodeItemsHelp` belongs here, while `NodeHelp` belongs to `nodeDevice`.
 */
const node = feature(() => import('@/screens/node/screens'))
/**
 * Serves a single route, `PrivacyAppsPancake`, which therefore always has to load its own feature
 * first, even after `webApps` has come.
 */
const privacyApps = feature(() => import('@/screens/web-apps/privacy-apps/screens'))
/**
 * Covers `Stake` and the `PoolV2` routes. The routes that begin with `Staking` are another matter
 * and come from `exchange`.
 */
const provide = feature(() => import('@/screens/provide/screens'))
/**
 * Only `ExportCSV` uses it, so opening `Settings` doesn't call this import.
 */
const report = feature(() => import('@/screens/settings/report/screens'))
/**
 * As with the other features, a failed import leaves the slot empty, so the next call of a loader,
 * such as after a retry, asks for the script again.
 */
const send = feature(() => import('@/screens/send/screens'))
/**
 * Also gives the storage tools: `ManageStorage`, `BackUpAllData` and `RestoreAllData`.
 */
const settings = feature(() => import('@/screens/settings/screens'))
/**
 * The first screen and the lock lie in the shell folder too but are imported by path above. Taken
 * from here, they would have to wait for this script.
 */
const shell = feature(() => import('@/screens/shell/screens'))
/**
 * If two of its screens are asked for before the first answer, the import runs twice; both calls
 * get the same module, so nothing is doubled.
 */
const streamline = feature(() => import('@/screens/settings/streamline/screens'))
/**
 * Feeds both tables. A first run that opened `InitMasterKey` has filled the slot, so
 * `CreateMasterKey` and `Keychain` are then at hand in the main stack.
 */
const wallet = feature(() => import('@/screens/wallet/screens'))
/**
 * `shadeApps` and `shadeApp` differ by one letter and so do their screens. Swapping them would
 * still compile, since the table asks only for a loader.
 */
const webApps = feature(() => import('@/screens/web-apps/screens'))

/** The two stacks themselves, and three names that have no screen on purpose. */
type WithoutScreen = 'App' | 'RootSplash' | 'Wizard' | 'Dex' | 'HistoryContributeDetail'
/**
 * Left out of `screens` and required in `firstRunScreens`. A name removed here must get a line in
 * `screens` instead. Routes that both stacks need, such as `AddPin`, don't belong here; the type
 * of `firstRunScreens` adds them.
 */
type FirstRunOnly = 'GetStarted' | 'InitMasterKey' | 'InitVerifyPassphrase' | 'InitImportMasterKey'

/** Every screen of the main stack by its route. A route without one doesn't compile. */
export const screens: Record<Exclude<RouteName, WithoutScreen | FirstRunOnly>, ScreenLoader> = {
  AddPin: atHand(AddPinScreen),
  shadeApps: webApps('ShadeAppsScreen'),
  WhySend: shell('WhySendScreen'),
  WhyReceive: shell('WhyReceiveScreen'),
  // Wallet, coins, sending, shielding, nodes and tools
  WhyShield: shield('WhyShieldScreen'),
  SelectAccount: wallet('SelectAccountScreen'),
  Assets: coins('AssetsScreen'),
  Community: webApps('CommunityScreen'),
  Shield: shield('ShieldScreen'),
  CreateToken: coins('CreateTokenScreen'),
  ShieldGenQRCode: shield('ShieldGenQRCodeScreen'),
  FollowToken: coins('FollowTokenScreen'),
  AddManually: coins('AddManuallyScreen'),
  WalletDetail: history('WalletDetailScreen'),
  ReceiveCrypto: history('ReceiveCryptoScreen'),
  Send: send('SendScreen'),
  UnshieldPortal: send('UnshieldPortalScreen'),
  UnShieldModal: send('UnShieldModalScreen'),
  shadeApp: webApps('ShadeAppScreen'),
  TradeConfirm: legacyExchange('TradeConfirmScreen'),
  TradeHistory: legacyExchange('TradeHistoryScreen'),
  TradeHistoryDetail: legacyExchange('TradeHistoryDetailScreen'),
  TokenSelectScreen: coins('TokenSelectScreen'),
  TxHistoryDetail: history('TxHistoryDetailScreen'),
  ImportAccount: wallet('ImportAccountScreen'),
  CreateAccount: wallet('CreateAccountScreen'),
  ExportAccount: wallet('ExportAccountScreen'),
  BackupKeys: wallet('BackupKeysScreen'),
  Settings: settings('SettingsScreen'),
  NetworkSetting: settings('NetworkSettingScreen'),
  WhyUnshield: send('WhyUnshieldScreen'),
  ExportAccountModal: wallet('ExportAccountModalScreen'),
  CoinInfo: coins('CoinInfoScreen'),
  Keychain: wallet('KeychainScreen'),
  CoinInfoVerify: coins('CoinInfoVerifyScreen'),
  FrequentReceivers: send('FrequentReceiversScreen'),
  FrequentReceiversForm: send('FrequentReceiversForm'),
  Stake: provide('ProvideHomeScreen'),
  PoolV2Help: provide('RewardsHelpScreen'),
  PoolV2ProvideSelectCoin: provide('ProvideSelectCoinScreen'),
  PoolV2ProvideInput: provide('ProvideInputScreen'),
  PoolV2ProvideConfirm: provide('ProvideConfirmScreen'),
  PoolV2ProvideMigrateInput: provide('MigrateInputScreen'),
  PoolV2ProvideMigrateConfirm: provide('MigrateConfirmScreen'),
  PoolV2WithdrawSelectCoin: provide('WithdrawSelectCoinScreen'),
  PoolV2WithdrawRewards: provide('WithdrawRewardsScreen'),
  PoolV2WithdrawProvision: provide('WithdrawProvisionScreen'),
  PoolV2History: provide('HistoryListScreen'),
  PoolV2HistoryDetail: provide('HistoryDetailScreen'),
  PoolV2ProvideLockHistory: provide('LockHistoryListScreen'),
  News: shell('NewsScreen'),
  Profile: shell('ProfileScreen'),
  Receipt: send('ReceiptScreen'),
  NodeItemsHelp: node('NodeItemsHelpScreen'),
  DestinationBuyNode: nodeShop('DestinationBuyNodeScreen'),
  ItemSelectScreen: nodeShop('ItemSelectScreen'),
  NodeReturnPolicy: nodeShop('NodeReturnPolicyScreen'),
  BuyNodeScreen: nodeShop('BuyNodeScreen'),
  NodeHelp: nodeDevice('NodeHelpScreen'),
  PaymentBuyNodeScreen: nodeShop('PaymentBuyNodeScreen'),
  Node: node('NodeScreen'),
  AddNode: node('AddNodeScreen'),
  LinkDevice: node('LinkDeviceScreen'),
  AddStake: node('AddStakeScreen'),
  AddSelfNode: node('AddSelfNodeScreen'),
  Unstake: node('UnstakeScreen'),
  GetStaredAddNode: nodeDevice('GetStartedAddNodeScreen'),
  RepairingSetupNode: nodeDevice('RepairingSetupNodeScreen'),
  NodeItemDetail: nodeDevice('NodeItemDetailScreen'),
  NodeUpdateWifi: nodeDevice('NodeUpdateWifiScreen'),
  SelectNetworkName: send('SelectNetworkName'),
  Streamline: streamline('StreamlineScreen'),
  WhyStreamline: streamline('WhyStreamlineScreen'),
  TxHistoryReceive: history('TxHistoryReceiveScreen'),
  Event: webApps('EventScreen'),
  Helper: shell('HelperScreen'),
  UpdateNodeFirmware: nodeDevice('UpdateNodeFirmwareScreen'),
  ExportCSV: report('ExportCSVScreen'),
  TermOfUseShield: shield('TermOfUseShieldScreen'),
  MonitorDetail: nodeDevice('MonitorDetailScreen'),
  ShieldDecentralizeDescription: shield('ShieldDecentralizeDescriptionScreen'),
  Convert: convert('ConvertScreen'),
  ConfirmLiquidity: legacyExchange('ConfirmLiquidityScreen'),
  HistoriesLiquidity: legacyExchange('HistoriesLiquidityScreen'),
  HistoryWithdrawDetail: legacyExchange('HistoryWithdrawDetailScreen'),
  ConfirmRetryLiquidity: legacyExchange('ConfirmRetryLiquidityScreen'),
  TwoTokensSelect: legacyExchange('TwoTokensSelectScreen'),
  SelectTokenStreamline: streamline('SelectTokenStreamlineScreen'),
  ConvertTokenList: convert('ConvertTokenListScreen'),
  HistoryConvert: convert('HistoryConvertScreen'),
  Standby: wallet('RestoreKeysScreen'),
  WebView: webApps('WebViewScreen'),
  SelectOptionModal: exchange('SelectOptionScreen'),
  // Master keys
  MasterKeys: wallet('MasterKeyListScreen'),
  ImportMasterKey: wallet('ImportMasterKeyScreen'),
  CreateMasterKey: wallet('CreateMasterKeyScreen'),
  MasterKeyPhrase: wallet('PassphraseScreen'),
  VerifyPassphrase: wallet('VerifyPassPhraseScreen'),
  KeysExplained: wallet('KeysExplainedScreen'),
  // Storage tools
  ManageStorage: settings('ManageStorageScreen'),
  BackUpAllData: settings('BackUpAllDataScreen'),
  RestoreAllData: settings('RestoreAllDataScreen'),
  // Exchange
  HomeShadeDexV3: exchange('HomeShadeDexV3Screen'),
  PoolsList: exchange('PoolsListScreen'),
  Trade: exchange('TradeScreen'),
  CreatePool: exchange('CreatePoolScreen'),
  ContributePool: exchange('ContributeScreen'),
  RemovePool: exchange('RemovePoolScreen'),
  ReviewOrder: exchange('ReviewOrderScreen'),
  OrderLimit: exchange('OrderLimitScreen'),
  SelectTokenTrade: exchange('SelectTokenTradeScreen'),
  Chart: exchange('ChartScreen'),
  NFTToken: exchange('NFTTokenScreen'),
  MintNFTToken: exchange('MintNFTTokenScreen'),
  LiquidityHistories: exchange('LiquidityHistoriesScreen'),
  ContributeHistoryDetail: exchange('ContributeHistoryDetailScreen'),
  RemoveLPDetail: exchange('RemoveLPDetailScreen'),
  WithdrawFeeLPDetail: exchange('WithdrawFeeLPDetailScreen'),
  Staking: exchange('StakingScreen'),
  StakingMoreCoins: exchange('StakingMoreCoinsScreen'),
  StakingMoreInput: exchange('StakingMoreInputScreen'),
  StakingMoreConfirm: exchange('StakingMoreConfirmScreen'),
  StakingDetail: exchange('StakingDetailScreen'),
  StakingWithdrawCoins: exchange('StakingWithdrawCoinsScreen'),
  StakingWithdrawInvest: exchange('StakingWithdrawInvestScreen'),
  StakingWithdrawReward: exchange('StakingWithdrawRewardScreen'),
  StakingHistories: exchange('StakingHistoriesScreen'),
  StakingHistoryDetail: exchange('StakingHistoryDetailScreen'),
  TradeOrderHistory: exchange('TradeOrderHistoryScreen'),
  PairList: exchange('PairListScreen'),
  OrderLimitDetail: exchange('OrderLimitDetailScreen'),
  ContributeConfirm: exchange('ContributeConfirmScreen'),
  CreatePoolConfirm: exchange('CreatePoolConfirmScreen'),
  RemovePoolConfirm: exchange('RemovePoolConfirmScreen'),
  OrdeSwapDetail: exchange('OrdeSwapDetailScreen'),
  PoolsTab: exchange('PoolsTabScreen'),
  SelectTokenModal: exchange('SelectTokenModalScreen'),
  PrivacyAppsPancake: privacyApps('PrivacyAppsPancake'),
  MarketSearchCoins: coins('MarketSearchCoinsScreen'),
  // Tab bar
  MainTabBar: home('MainTabBar'),
  More: shell('MoreScreen'),
  Market: home('MarketTab'),
}

/**
 * The screens of the first run. The key export is among them for the back-up of an older wallet, the kept keys for who
 * has no keychain that opens. Two come with the app itself: the first screen of every start, and the lock that must
 * cover it at once.
 */
export const firstRunScreens: Record<
  FirstRunOnly | 'MasterKeyPhrase' | 'AddPin' | 'ExportAccountModal' | 'Standby',
  ScreenLoader
> = {
  GetStarted: atHand(GetStartedScreen),
  InitMasterKey: wallet('CreateMasterKeyScreen'),
  MasterKeyPhrase: wallet('PassphraseScreen'),
  InitVerifyPassphrase: wallet('VerifyPassPhraseScreen'),
  InitImportMasterKey: wallet('ImportMasterKeyScreen'),
  AddPin: atHand(AddPinScreen),
  ExportAccountModal: wallet('ExportAccountModalScreen'),
  Standby: wallet('RestoreKeysScreen'),
}

/** Brings the tab bar and its first tab while the wallet opens. */
export const preloadHome = home('MainTabBar')
