import { Children, isValidElement, useLayoutEffect, useRef, useState, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import View from '@/components/core/View'
import { ExHandler } from '@/errors/ExHandler'
import { sleep } from '@/utils/async/wait'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import Tab from './Tab'
import Tab1 from './Tab1'
import { actionChangeTab, activedTabSelector } from './tabsSlice'
import type { TabGroupProps, TabHeaderProps, TabPage } from './tabTypes'

const content = { flex: 1, overflow: 'hidden' } as const

/** Turns a tab header into a group: the header, and below it the page of the active tab alone. */
export const withTabs = <Props extends object>(TabHeader: ComponentType<Props & TabHeaderProps>) => {
  const TabGroup = (props: Omit<Props, keyof TabHeaderProps> & TabGroupProps) => {
    const { children, rootTabID, useTab1 = false, defaultTabIndex = 0, borderTop = true } = props
    const dispatch = useAppDispatch()
    const stored = useAppSelector(state => activedTabSelector(state)(rootTabID))
    const pages = Children.toArray(children)
    const latestPages = useRef(pages)

    // Until the default tab is in the store, the tab of an earlier visit is: it must not start its page.
    const [ready, setReady] = useState(false)
    const activeTab = ready ? stored : undefined

    useLayoutEffect(() => {
      latestPages.current = pages
    })

    useLayoutEffect(() => {
      try {
        const page = latestPages.current[defaultTabIndex] as TabPage | undefined
        if (!page) return
        dispatch(actionChangeTab({ rootTabID, tabID: page.props.tabID }))
        page.props.onChangeTab?.()
      } catch {
        // The group shows what it can; only a tap tells the user of a failure.
      } finally {
        setReady(true)
      }
    }, [defaultTabIndex, rootTabID, dispatch])

    const isPages = (list: readonly unknown[]): list is TabPage[] => list.every(isValidElement)
    if (!isPages(pages)) return null

    const select = async (tabID: string) => {
      try {
        const page = pages.find(({ props: { tabID: id } }) => id === tabID)
        if (!page) throw new Error(`There is no tab "${tabID}".`)
        if (tabID === activeTab) return
        dispatch(actionChangeTab({ rootTabID, tabID }))
        // Lets the screen see the new tab before the work for it starts.
        await sleep(0)
        page.props.onChangeTab?.()
      } catch (error) {
        new ExHandler(error).showErrorToast()
      }
    }

    const renderTabs = () =>
      pages.map(({ props: { children: _content, ...tab } }) => {
        // Nobody sees it, but the keyboard and screen readers would stop there.
        if (!tab.label) return null
        const Item = useTab1 ? Tab1 : Tab
        return <Item key={tab.tabID} {...tab} activeTab={activeTab} onClickTab={tabID => void select(tabID)} />
      })

    return (
      <HocWrapper>
        <TabHeader
          {...(props as unknown as Props)}
          renderTabs={renderTabs}
          onClickTabItem={tabID => void select(tabID)}
        />
        {/* The key keeps two pages of the same component from sharing its state. */}
        <View key={activeTab} borderTop={borderTop} style={content}>
          {pages.find(({ props: { tabID } }) => tabID === activeTab)?.props.children}
        </View>
      </HocWrapper>
    )
  }
  return TabGroup
}
