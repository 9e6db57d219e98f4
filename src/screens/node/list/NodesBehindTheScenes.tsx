/*
 * Draws a fixed notice that the nodes keep running although they cannot be displayed, with links
 * to places for help. The text is kept as data: a section is a list of runs, and a run's type
 * picks its style. Nested Text elements let the runs of a section flow as one paragraph.
 */
import { StyleSheet } from 'react-native'
import ScrollView from '@/components/core/ScrollView'
import Text from '@/components/core/Text'
import { MAIN_WEBSITE } from '@/constants/configs'
import { linkingService } from '@/services/linkingService'
import { supportEmail } from '@/settings'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

/**
 * The numbers are also the keys of the text styles below, so a new type needs a style under its
 * number.
 */
const textType = { normal: 1, bold: 2, link: 3 } as const

interface Run {
  text: string
  type: (typeof textType)[keyof typeof textType]
  link?: string
}

const plain = (text: string): Run => ({ text, type: textType.normal })
/**
 * Sets type and target together: the underline follows the type, but the press handler follows
 * `link`.
 */
const linked = (text: string, link: string): Run => ({ text, type: textType.link, link })

/**
 * Runs are joined without a separator, so the blanks between them belong in the texts. Within a
 * section the texts must differ, since they serve as keys.
 */
const sections: Run[][] = [
  [
    plain('Some Node displays are undergoing maintenance. We’re sorry! If you can’t see your Nodes, don’t worry. '),
    { text: 'They are still running, and will be eligible to earn.', type: textType.bold },
  ],
  [
    plain('The display will be back soon. Until then, feel free to reach out on the '),
    linked('forum', MAIN_WEBSITE),
    plain(', or at '),
    linked(supportEmail, `mailto:${supportEmail}?`),
    plain('. We’ll be happy to answer any questions.'),
  ],
  [
    plain('P.S. You can always keep track of your Nodes with '),
    linked('community built tools', `${MAIN_WEBSITE}/t/community-built-node-management-tools/9440`),
    plain('. Thanks to all the builders!'),
  ],
]

const size = { fontSize: FONT.SIZE.regular, lineHeight: FONT.SIZE.regular + 5 }

const styles = StyleSheet.create({
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.superMedium, lineHeight: FONT.SIZE.medium + 4, marginTop: 42 },
  section: { marginTop: 32 },
  [textType.normal]: { ...size, ...FONT.STYLE.medium, color: COLORS.manateeGrey },
  [textType.bold]: { ...size, ...FONT.STYLE.bold },
  [textType.link]: { ...size, ...FONT.STYLE.bold, textDecorationLine: 'underline' },
})

/**
 * A run without `link` spreads `undefined`, which adds no props, so it gets neither role nor press
 * handler.
 */
const NoticeSection = ({ data }: { data: readonly Run[] }) => (
  <Text style={styles.section}>
    {data.map(({ text, type, link }) => (
      <Text
        key={text}
        style={styles[type]}
        {...(link && { role: 'link', onPress: () => linkingService.openUrl(link) })}
      >
        {text}
      </Text>
    ))}
  </Text>
)

/** Stands in for the list when the phone's store is full. */
const NodesBehindTheScenes = () => (
  <ScrollView showsVerticalScrollIndicator={false}>
    <Text style={styles.title}>Your Nodes are operating behind the scenes.</Text>
    {sections.map((section, index) => (
      <NoticeSection key={index} data={section} />
    ))}
  </ScrollView>
)

export default NodesBehindTheScenes
