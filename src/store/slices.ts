import type { Reducer } from 'redux'
import { formReducer } from '@/components/form/state/formSlice'
import { modalReducer } from '@/components/global-modal/modalSlice'
import { tabReducer } from '@/components/tabs/tabsSlice'
import { selectedPrivacyReducer } from '@/screens/coins/state/selectedPrivacySlice'
import { tokenReducer } from '@/screens/coins/state/tokenSlice'
import { devReducer } from '@/screens/settings/state/devSlice'
import { performanceReducer } from '@/screens/settings/state/performanceSlice'
import { settingReducer } from '@/screens/settings/state/settingSlice'
import { homeReducer } from '@/screens/shell/state/app-version/homeSlice'
import { getStartedReducer } from '@/screens/shell/state/get-started/getStartedSlice'
import { newsReducer } from '@/screens/shell/state/news/newsSlice'
import { pinReducer } from '@/screens/shell/state/pin/pinSlice'
import { profileReducer } from '@/screens/shell/state/profile/profileSlice'
import { settingsReducer } from '@/screens/shell/state/system-settings/settingsSlice'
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
  dev: devReducer,
  form: formReducer,
  getStarted: getStartedReducer,
  home: homeReducer,
  masterKey: masterKeyReducer,
  modal: modalReducer,
  navigation: navigationReducer,
  news: newsReducer,
  performance: performanceReducer,
  pin: pinReducer,
  profile: profileReducer,
  selectedPrivacy: selectedPrivacyReducer,
  server: serverReducer,
  setting: settingReducer,
  settings: settingsReducer,
  tabs: tabReducer,
  theme: themeReducer,
  token: tokenReducer,
  wallet: walletReducer,
}
