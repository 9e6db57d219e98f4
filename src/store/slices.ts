import type { Reducer } from 'redux'
import { formReducer } from '@/components/form/state/formSlice'
import { modalReducer } from '@/components/global-modal/modalSlice'
import { tabReducer } from '@/components/tabs/tabsSlice'
import { balanceReadsReducer } from '@/screens/coins/state/balanceReadsSlice'
import { selectedPrivacyReducer } from '@/screens/coins/state/selectedPrivacySlice'
import { tokenReducer } from '@/screens/coins/state/tokenSlice'
import { shadeDexV3Reducer } from '@/screens/exchange/state/shadeDexV3Slice'
import { historyReducer } from '@/screens/history/state/historySlice'
import { txHistoryDetailReducer } from '@/screens/history/state/txHistoryDetailSlice'
import { legacyDexReducer } from '@/screens/legacy-exchange/state/dex/dexSlice'
import { legacyLiquidityReducer } from '@/screens/legacy-exchange/state/liquidity/liquiditySlice'
import { legacyTradeReducer } from '@/screens/legacy-exchange/state/trade/tradeSlice'
import { nodeReducer } from '@/screens/node/state/nodeSlice'
import { estimateFeeReducer } from '@/screens/send/state/fee/estimateFeeSlice'
import { receiversReducer } from '@/screens/send/state/receivers/receiversSlice'
import { convertReducer } from '@/screens/settings/convert/state/convertSlice'
import { devReducer } from '@/screens/settings/state/devSlice'
import { performanceReducer } from '@/screens/settings/state/performanceSlice'
import { settingReducer } from '@/screens/settings/state/settingSlice'
import { streamlineReducer } from '@/screens/settings/streamline/state/streamlineSlice'
import { homeReducer } from '@/screens/shell/state/app-version/homeSlice'
import { getStartedReducer } from '@/screens/shell/state/get-started/getStartedSlice'
import { newsReducer } from '@/screens/shell/state/news/newsSlice'
import { pinReducer } from '@/screens/shell/state/pin/pinSlice'
import { profileReducer } from '@/screens/shell/state/profile/profileSlice'
import { settingsReducer } from '@/screens/shell/state/system-settings/settingsSlice'
import { shieldReducer } from '@/screens/shield/state/shieldSlice'
import { unShieldReducer } from '@/screens/shield/state/unShieldSlice'
import { accountReducer } from '@/screens/wallet/state/account/accountSlice'
import { masterKeyReducer } from '@/screens/wallet/state/master-key/masterKeySlice'
import { serverReducer } from '@/screens/wallet/state/serverSlice'
import { walletReducer } from '@/screens/wallet/state/walletSlice'
import { themeReducer } from '@/theme/themeSlice'
import { navigationReducer } from '@/utils/navigation/navigationSlice'
import type { RootState } from '@/utils/store/state'
import { appReducer } from './appStatus'

/** Every slice of the store under its key. */
export const slices: { [Key in keyof RootState]: Reducer<RootState[Key]> } = {
  account: accountReducer,
  app: appReducer,
  balanceReads: balanceReadsReducer,
  convert: convertReducer,
  dev: devReducer,
  dex: legacyDexReducer,
  estimateFee: estimateFeeReducer,
  form: formReducer,
  getStarted: getStartedReducer,
  history: historyReducer,
  home: homeReducer,
  liquidity: legacyLiquidityReducer,
  masterKey: masterKeyReducer,
  modal: modalReducer,
  navigation: navigationReducer,
  news: newsReducer,
  node: nodeReducer,
  performance: performanceReducer,
  pin: pinReducer,
  profile: profileReducer,
  receivers: receiversReducer,
  selectedPrivacy: selectedPrivacyReducer,
  server: serverReducer,
  setting: settingReducer,
  settings: settingsReducer,
  shadeDexV3: shadeDexV3Reducer,
  shield: shieldReducer,
  streamline: streamlineReducer,
  tabs: tabReducer,
  theme: themeReducer,
  token: tokenReducer,
  trade: legacyTradeReducer,
  txHistoryDetail: txHistoryDetailReducer,
  unShield: unShieldReducer,
  wallet: walletReducer,
}
