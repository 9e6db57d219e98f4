import type { RouteName } from '@/constants/routeNames'
import GetStartedScreen from '@/screens/shell/get-started/GetStartedScreen'
import AddPinScreen from '@/screens/shell/pin/AddPinScreen'
import { atHand, feature } from './feature'
import type { ScreenLoader } from './lazyScreen'

// One script a feature. A new screen takes a line in its feature's `screens.ts`, and its route's line below.
const coins = feature(() => import('@/screens/coins/screens'))
const exchange = feature(() => import('@/screens/exchange/screens'))
const history = feature(() => import('@/screens/history/screens'))
const shield = feature(() => import('@/screens/shield/screens'))
const home = feature(() => import('./homeScreens'))
const send = feature(() => import('@/screens/send/screens'))
const settings = feature(() => import('@/screens/settings/screens'))
const shell = feature(() => import('@/screens/shell/screens'))
const wallet = feature(() => import('@/screens/wallet/screens'))
const webApps = feature(() => import('@/screens/web-apps/screens'))

/**
 * Every screen of the main stack by its route. A screen that isn't written yet
 * has no loader: its route opens a page that says so.
 */
export const screens: Partial<Record<RouteName, ScreenLoader | undefined>> = {
  AddPin: atHand(AddPinScreen),
  shadeApps: undefined,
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
  shadeApp: undefined,
  TradeConfirm: undefined,
  TradeHistory: undefined,
  TradeHistoryDetail: undefined,
  TokenSelectScreen: coins('TokenSelectScreen'),
  TxHistoryDetail: history('TxHistoryDetailScreen'),
  ImportAccount: wallet('ImportAccountScreen'),
  CreateAccount: wallet('CreateAccountScreen'),
  ExportAccount: wallet('ExportAccountScreen'),
  BackupKeys: wallet('BackupKeysScreen'),
  Settings: settings('SettingsScreen'),
  NetworkSetting: undefined,
  WhyUnshield: send('WhyUnshieldScreen'),
  ExportAccountModal: wallet('ExportAccountModalScreen'),
  CoinInfo: coins('CoinInfoScreen'),
  Keychain: wallet('KeychainScreen'),
  CoinInfoVerify: coins('CoinInfoVerifyScreen'),
  FrequentReceivers: send('FrequentReceiversScreen'),
  FrequentReceiversForm: send('FrequentReceiversForm'),
  Stake: undefined,
  PoolV2Help: undefined,
  PoolV2ProvideSelectCoin: undefined,
  PoolV2ProvideInput: undefined,
  PoolV2ProvideConfirm: undefined,
  PoolV2ProvideMigrateInput: undefined,
  PoolV2ProvideMigrateConfirm: undefined,
  PoolV2WithdrawSelectCoin: undefined,
  PoolV2WithdrawRewards: undefined,
  PoolV2WithdrawProvision: undefined,
  PoolV2History: undefined,
  PoolV2HistoryDetail: undefined,
  PoolV2ProvideLockHistory: undefined,
  News: shell('NewsScreen'),
  Profile: shell('ProfileScreen'),
  Receipt: send('ReceiptScreen'),
  NodeItemsHelp: undefined,
  DestinationBuyNode: undefined,
  ItemSelectScreen: undefined,
  NodeReturnPolicy: undefined,
  BuyNodeScreen: undefined,
  NodeHelp: undefined,
  PaymentBuyNodeScreen: undefined,
  Node: undefined,
  AddNode: undefined,
  LinkDevice: undefined,
  AddStake: undefined,
  AddSelfNode: undefined,
  Unstake: undefined,
  GetStaredAddNode: undefined,
  RepairingSetupNode: undefined,
  NodeItemDetail: undefined,
  NodeUpdateWifi: undefined,
  SelectNetworkName: send('SelectNetworkName'),
  Streamline: undefined,
  WhyStreamline: undefined,
  TxHistoryReceive: history('TxHistoryReceiveScreen'),
  Event: undefined,
  Helper: shell('HelperScreen'),
  UpdateNodeFirmware: undefined,
  ExportCSV: undefined,
  TermOfUseShield: shield('TermOfUseShieldScreen'),
  MonitorDetail: undefined,
  ShieldDecentralizeDescription: shield('ShieldDecentralizeDescriptionScreen'),
  Convert: undefined,
  ConfirmLiquidity: undefined,
  HistoriesLiquidity: undefined,
  HistoryWithdrawDetail: undefined,
  ConfirmRetryLiquidity: undefined,
  TwoTokensSelect: undefined,
  SelectTokenStreamline: undefined,
  ConvertTokenList: undefined,
  HistoryConvert: undefined,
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
  ManageStorage: undefined,
  BackUpAllData: undefined,
  RestoreAllData: undefined,
  // Exchange
  HomeShadeDexV3: undefined,
  PoolsList: undefined,
  Trade: undefined,
  CreatePool: undefined,
  ContributePool: undefined,
  RemovePool: undefined,
  ReviewOrder: undefined,
  OrderLimit: undefined,
  SelectTokenTrade: undefined,
  Chart: undefined,
  NFTToken: undefined,
  MintNFTToken: undefined,
  LiquidityHistories: undefined,
  ContributeHistoryDetail: undefined,
  RemoveLPDetail: undefined,
  WithdrawFeeLPDetail: undefined,
  Staking: undefined,
  StakingMoreCoins: undefined,
  StakingMoreInput: undefined,
  StakingMoreConfirm: undefined,
  StakingDetail: undefined,
  StakingWithdrawCoins: undefined,
  StakingWithdrawInvest: undefined,
  StakingWithdrawReward: undefined,
  StakingHistories: undefined,
  StakingHistoryDetail: undefined,
  TradeOrderHistory: undefined,
  PairList: undefined,
  OrderLimitDetail: undefined,
  ContributeConfirm: undefined,
  CreatePoolConfirm: undefined,
  RemovePoolConfirm: undefined,
  OrdeSwapDetail: undefined,
  PoolsTab: undefined,
  SelectTokenModal: undefined,
  PrivacyAppsPancake: undefined,
  MarketSearchCoins: coins('MarketSearchCoinsScreen'),
  // Tab bar
  MainTabBar: home('MainTabBar'),
  More: shell('MoreScreen'),
  Market: home('MarketTab'),
}

/**
 * The screens of the first run. The key export is among them for the back-up of an older wallet. Two come with the app
 * itself: the first screen of every start, and the lock that must cover it at once.
 */
export const firstRunScreens: Partial<Record<RouteName, ScreenLoader | undefined>> = {
  GetStarted: atHand(GetStartedScreen),
  InitMasterKey: wallet('CreateMasterKeyScreen'),
  MasterKeyPhrase: wallet('PassphraseScreen'),
  InitVerifyPassphrase: wallet('VerifyPassPhraseScreen'),
  InitImportMasterKey: wallet('ImportMasterKeyScreen'),
  AddPin: atHand(AddPinScreen),
  ExportAccountModal: wallet('ExportAccountModalScreen'),
}

/** Brings the tab bar and its first tab while the wallet opens. */
export const preloadHome = home('MainTabBar')
