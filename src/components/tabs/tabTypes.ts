import type { ReactElement, ReactNode } from 'react'
import type { ViewProps } from '@/components/core/View'

/** What a page says about the tab that stands for it. */
type TabLook = Pick<
  ViewProps,
  'tabStyled' | 'tabStyledEnabled' | 'tabStyledDisabled' | 'titleStyled' | 'titleDisabledStyled'
>

/** One page of a group. The group reads its properties and draws only its children. */
export type TabPage = ReactElement<
  TabLook & { tabID: string; label: string; onChangeTab?: () => unknown; children?: ReactNode }
>

export interface TabItemProps extends TabLook {
  tabID: string
  label: string
  activeTab?: string
  onClickTab: (tabID: string) => void
}

export interface TabGroupProps {
  /** The pages, each with `tabID` and `label`. Their order is the order of the tabs. */
  children?: ReactNode
  /** The id under which the store holds the active tab. */
  rootTabID: string
  /** Tabs that look like pills. */
  useTab1?: boolean
  /** The tab that is shown each time the group appears. */
  defaultTabIndex?: number
  /** Rounds the top corners of the content. */
  borderTop?: boolean
}

export interface TabHeaderProps {
  renderTabs: () => ReactNode
  /** Shows a page, as a tap on its tab does. */
  onClickTabItem: (tabID: string) => void
}
