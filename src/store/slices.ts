import type { Reducer } from 'redux'
import { formReducer } from '@/components/form/state/formSlice'
import { tabReducer } from '@/components/tabs/tabsSlice'
import { themeReducer } from '@/theme/themeSlice'
import type { RootState } from '@/utils/state'
import { navigationReducer } from './navigationSlice'

/** Every slice of the store under its key. */
export const slices: { [Key in keyof RootState]: Reducer<RootState[Key]> } = {
  form: formReducer,
  navigation: navigationReducer,
  tabs: tabReducer,
  theme: themeReducer,
}
