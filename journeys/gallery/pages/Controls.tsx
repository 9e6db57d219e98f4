/*
 * Shows the inputs, layout parts and the pull-to-refresh control, with just enough state to make
 * them respond. The switch and the checkbox share one value, the refresh is played by a timer, and
 * other presses answer with a toast.
 */
import { useState } from 'react'
import { View } from 'react-native'
import RefreshControl from '@/components/core/RefreshControl'
import ScrollView from '@/components/core/ScrollView'
import Text from '@/components/core/Text'
import TouchableScale from '@/components/core/TouchableScale'
import CheckBox from '@/components/inputs/CheckBox'
import Switch from '@/components/inputs/Switch'
import BottomBar from '@/components/layout/BottomBar'
import DropdownMenu from '@/components/layout/DropdownMenu'
import Link from '@/components/layout/Link'
import LoadingContainer from '@/components/layout/LoadingContainer'
import Row from '@/components/layout/Row'
import { showInfo } from '@/services/toast'
import Sample from '../Sample'

/**
 * Two groups of different length, so that both the headings and the rows under them can be seen.
 * The items are plain strings, which `renderItem` prints as they are.
 */
const sections = [
  { label: 'Internal', data: ['Anna', 'Bruno'] },
  { label: 'External', data: ['Chen'] },
]

const Controls = () => {
  // Changing either control moves the other. The switch passes its new value straight to the
  // setter, while the checkbox passes none and has the current one flipped.
  const [on, setOn] = useState(false)
  const [refreshing, setRefreshing] = useState(false)
  // Nothing is loaded. The flag must be set at once and cleared later, here after 1500 ms, since
  // the spinner follows `refreshing` and would otherwise not stop.
  const refresh = () => {
    setRefreshing(true)
    setTimeout(() => setRefreshing(false), 1500)
  }
  // The second link has a scheme that no app handles, to show what happens when opening fails. The
  // scroll view gets a fixed height of 120 for its twelve rows, so it scrolls inside the page.
  return (
    <>
      <Sample name="Switch, CheckBox">
        <Row spaceBetween centerVertical>
          <Text>Settings row</Text>
          <Switch value={on} onValueChange={setOn} />
        </Row>
        <CheckBox title="I confirm that I have backed up my private keys." checked={on} onPress={() => setOn(!on)} />
      </Sample>
      <Sample name="DropdownMenu">
        <DropdownMenu sections={sections} renderItem={({ item }) => <Text>{item}</Text>} />
      </Sample>
      <Sample name="Link, TouchableScale, BottomBar">
        <Link url="https://example.org" content="Open a page" />
        <Link url="no-such-scheme:x" content="Open what nothing opens" />
        <TouchableScale onPress={() => showInfo('Scaled')}>
          <Text>Shrinks while pressed</Text>
        </TouchableScale>
        <BottomBar text="Need help running your node? Use a staking service" onPress={() => showInfo('Bar')} />
      </Sample>
      <Sample name="RefreshControl in a ScrollView (pull down)">
        <View style={{ height: 120 }}>
          <ScrollView refreshControl={<RefreshControl refreshing={refreshing} onRefresh={refresh} />}>
            {Array.from({ length: 12 }, (_, i) => (
              <Text key={i}>Row {i}</Text>
            ))}
          </ScrollView>
        </View>
      </Sample>
      <Sample name="LoadingContainer">
        <View style={{ height: 60 }}>
          <LoadingContainer custom={<Text>Loading</Text>} />
        </View>
      </Sample>
    </>
  )
}

export default Controls
