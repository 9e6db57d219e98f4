import type { UnknownAction } from 'redux'
import { createSelector } from '@/utils/store/createSelector'
import type { PayloadAction, RootState } from '@/utils/store/state'

/** The active tab's id under the id of its group. */
export type TabsState = Readonly<Record<string, string>>

declare module '@/utils/store/state' {
  interface RootState {
    tabs: TabsState
  }
}

interface TabChange {
  rootTabID: string
  tabID: string
}

export const ACTION_CHANGE_TAB = '[tabs] Change active tab'

/** Shows a tab, as a tap on it does, except that its `onChangeTab` isn't called. */
export const actionChangeTab = ({ rootTabID, tabID }: TabChange) => ({
  type: ACTION_CHANGE_TAB,
  payload: { rootTabID, tabID },
})

export const tabReducer = (state: TabsState = {}, action: UnknownAction): TabsState => {
  if (action.type !== ACTION_CHANGE_TAB) return state
  const { rootTabID, tabID } = (action as PayloadAction<TabChange>).payload
  return { ...state, [rootTabID]: tabID }
}

export const tabsSelector = (state: RootState) => state.tabs

/** Gives a function from a group's id to the id of its active tab, or nothing for a group that was never shown. */
export const activedTabSelector = createSelector(
  [tabsSelector],
  tabs =>
    (rootTabID: string): string | undefined =>
      tabs[rootTabID],
)
