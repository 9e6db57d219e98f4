import type { Reducer } from 'redux'
import { formReducer } from '@/components/form/state/formSlice'
import { modalReducer } from '@/components/global-modal/modalSlice'
import { tabReducer } from '@/components/tabs/tabsSlice'
import { selectedPrivacyReducer } from '@/screens/coins/state/selectedPrivacySlice'
import { tokenReducer } from '@/screens/coins/state/tokenSlice'
import { getStartedReducer } from '@/screens/get-started/getStartedSlice'
import { homeReducer } from '@/screens/home/homeSlice'
import { newsReducer } from '@/screens/news/newsSlice'
import { pinReducer } from '@/screens/pin/pinSlice'
import { profileReducer } from '@/screens/profile/profileSlice'
import { devReducer } from '@/screens/settings/state/devSlice'
import { performanceReducer } from '@/screens/settings/state/performanceSlice'
import { settingReducer } from '@/screens/settings/state/settingSlice'
import { settingsReducer } from '@/screens/system-settings/settingsSlice'
import { accountReducer } from '@/screens/wallet/account/accountSlice'
import { masterKeyReducer } from '@/screens/wallet/masterKey/masterKeySlice'
import { serverReducer } from '@/screens/wallet/state/serverSlice'
import { walletReducer } from '@/screens/wallet/state/walletSlice'
import { themeReducer } from '@/theme/themeSlice'
import { navigationReducer } from '@/utils/navigationSlice'
import type { RootState } from '@/utils/state'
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
