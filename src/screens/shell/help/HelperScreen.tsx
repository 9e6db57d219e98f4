/*
 * Draws a help page from the params of its route: a title, groups of heading and text, and a style
 * for the body. The module declaration adds `Helper` to the shared route params, so the compiler
 * knows the shape of what `useParam` reads here. Without a single group, a placeholder that
 * carries the title takes the place of the page.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import NothingToShow from '@/components/layout/NothingToShow'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { FONT } from '@/theme/font'
import { useParam } from '@/utils/navigation/useNavigation'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    Helper: HelpRecord
  }
}

/** One paragraph of a help page, with an optional heading. */
export interface HelpContent {
  /**
   * Missing or empty, it leaves no gap: the heading isn't drawn at all. The content's text element
   * is drawn in either case.
   */
  subTitle?: string
  content?: string
}

/** What the route "Helper" is opened with. */
export interface HelpRecord {
  title?: string
  contents?: readonly HelpContent[]
  /** Laid over the page's body. */
  style?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({
  body: { paddingTop: 43, marginBottom: 40 },
  group: { marginBottom: 24 },
  subTitle: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.medium, marginBottom: 12 },
  content: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.regular, lineHeight: 24 },
})

/** A help page whose texts the opener brings along. */
const HelperScreen = () => {
  const title = useParam('Helper', 'title', '')
  const contents = useParam('Helper', 'contents')
  const style = useParam('Helper', 'style')
  // A param that is missing or no array counts as an empty list, which leads to the placeholder on
  // the next line. The cast is for the compiler alone and checks nothing at run time.
  const groups = Array.isArray(contents) ? (contents as HelpContent[]) : []
  if (!groups.length) return <NothingToShow title={title} />
  return (
    <>
      <Header title={title} />
      <ScrollViewBorder showsVerticalScrollIndicator={false}>
        <View style={[styles.body, style]}>
          {groups.map(({ subTitle = '', content = '' }, index) => (
            <View key={index} style={styles.group}>
              {!!subTitle && <Text style={styles.subTitle}>{subTitle}</Text>}
              <Text style={styles.content}>{content}</Text>
            </View>
          ))}
        </View>
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(HelperScreen)
