/*
 * Provides four complete screens for trying headers, tabs and scrolling layouts with sample
 * content. Three are wrapped by `withLayout_2`, and FormScreen uses ScreenLayout directly. Going
 * back only shows a toast, so the screen stays in place. The same block of rows fills the long
 * lists.
 */
import { useState } from 'react'
import BtnQuestionDefault from '@/components/buttons/BtnQuestionDefault'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Text from '@/components/core/Text'
import View from '@/components/core/View'
import Header, { useSearchBox } from '@/components/header'
import AccountSelectButton from '@/components/header/AccountSelectButton'
import BaseTextInput from '@/components/inputs/BaseTextInput'
import ScreenLayout from '@/components/layout/ScreenLayout'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import Tabs from '@/components/tabs/Tabs'
import { showInfo } from '@/services/toast'

const coins = ['Quorlan', 'Bitcoin', 'Ethereum', 'Tether USD']
const back = () => showInfo('Back')

export const HeaderScreen = withLayout_2(() => {
  // Fed by the third header alone and printed below the list; it does not filter the coins.
  const [typed, setTyped] = useState('')
  const [list] = useSearchBox({
    data: coins,
    // Only the coin's name is lowercased, so the key has to arrive in lower case: 'eth' finds both
    // Ethereum and Tether USD.
    handleFilter: key => coins.filter(coin => coin.toLowerCase().includes(key)),
  })
  return (
    <>
      <Header title="Search coins" canSearch accountSelectable onGoBack={back} />
      <Header
        title="A title that is much too long for one line"
        rightHeader={<BtnQuestionDefault />}
        accountSelectable
        onGoBack={back}
      />
      <Header
        title="Coins"
        isNormalSearch
        autoFocus
        placeHolder="Type a name"
        onTextSearchChange={setTyped}
        onGoBack={back}
      />
      <Header title="No back button" hideBackButton />
      <ScrollViewBorder>
        {list.map(coin => (
          <Text key={coin}>{coin}</Text>
        ))}
        <Text>{typed}</Text>
      </ScrollViewBorder>
    </>
  )
})

/**
 * Built once and shared by three screens, which works because React elements are immutable. Index
 * keys are enough, since the rows never change order.
 */
const rows = Array.from({ length: 40 }, (_, i) => <Text key={i}>Row {i}</Text>)

/**
 * Each child of Tabs carries its tab's id and label as props. The list sets its horizontal padding
 * to 0, so that only the outer 24 insets the rows.
 */
export const ListScreen = withLayout_2(() => (
  <>
    <Header title="Keychains" onGoBack={back} />
    <View fullFlex borderTop style={{ padding: 24, paddingBottom: 0 }}>
      <Tabs rootTabID="gallery" borderTop={false}>
        <View tabID="first" label="Keychains">
          <ScrollViewBorder style={{ paddingHorizontal: 0 }}>{rows}</ScrollViewBorder>
        </View>
        <View tabID="second" label="Actions" onChangeTab={() => showInfo('Actions')}>
          <Text>Second</Text>
        </View>
        <View tabID="third" label="Histories">
          <Text>Third</Text>
        </View>
      </Tabs>
    </View>
  </>
))

/**
 * There is no separate Header here: the back handler and the account button are handed to Tabs.
 */
export const PillScreen = withLayout_2(() => (
  <Tabs
    rootTabID="gallery pills"
    useTab1
    defaultTabHeader
    defaultTabIndex={1}
    hideBackButton={false}
    onGoBack={back}
    rightCustom={<AccountSelectButton />}
  >
    <View tabID="first" label="Coins">
      <ScrollViewBorder>{rows}</ScrollViewBorder>
    </View>
    <View tabID="second" label="Invest">
      <ScrollViewBorder>
        <Text>Second</Text>
      </ScrollViewBorder>
    </View>
  </Tabs>
))

/**
 * `wide` is passed as `noPadding`, so the button switches the padding while the screen stays
 * mounted, and text already typed can be checked for surviving the change.
 */
export const FormScreen = () => {
  const [wide, setWide] = useState(false)
  return (
    <ScreenLayout header="Import a keychain" scrollable onGoBack={back} noPadding={wide}>
      <BaseTextInput placeholder="Keychain name" />
      <RoundCornerButton title="Change the width" onPress={() => setWide(!wide)} style={{ marginTop: 24 }} />
      {rows}
    </ScreenLayout>
  )
}
