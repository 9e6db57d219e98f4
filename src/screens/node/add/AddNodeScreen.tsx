/*
 * Offers the two ways to add a node and opens the screen of the one that is tapped. The list is
 * drawn from a table, so a further way takes one more row there and no change to the markup.
 */
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { FONT } from '@/theme/font'
import { useNavigation } from '@/utils/navigation/useNavigation'

/**
 * `as const` keeps each route a literal type instead of a string, as a typed `navigate` needs. The
 * route is also the key of its row, so no two rows may share one.
 */
const CHOICES = [
  { title: 'Node Device', subtitle: 'Plug in and connect', route: 'GetStaredAddNode' },
  { title: 'Node Virtual', subtitle: 'Run a virtual node', route: 'AddSelfNode' },
] as const

const styles = StyleSheet.create({
  choice: { marginBottom: 30, gap: 8 },
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.superMedium, lineHeight: FONT.SIZE.superMedium + 6 },
  subtitle: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium },
})

const AddNode = () => {
  const { navigate } = useNavigation()
  return (
    <>
      <Header title="Add a Node" />
      <ScrollViewBorder>
        {CHOICES.map(({ title, subtitle, route }) => (
          <TouchableOpacity key={route} style={styles.choice} onPress={() => navigate(route)}>
            <Text style={styles.title}>{title}</Text>
            <Text3 style={styles.subtitle}>{subtitle}</Text3>
          </TouchableOpacity>
        ))}
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(AddNode)
