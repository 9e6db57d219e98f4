/*
 * Shows a fixed help page about how rewards are calculated. The texts live in one list, and the
 * page maps each entry to a title with its description, so changing the wording needs no change to
 * the layout.
 */
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

/**
 * Shown in this order. The titles also serve as React keys and must therefore differ from each
 * other.
 */
const SECTIONS = [
  {
    title: 'Compounding Rewards',
    description:
      'This number is your total QIV rewards balance, which reflects automatic compounding at currency-specific rates.',
  },
  {
    title: 'APY rates',
    description: 'Current rates are noted here in grey. These are subject to change at any time.',
  },
  {
    title: 'Rewards for each currency',
    description:
      'Under the balance of each currency provided, you’ll see a rewards counter specific to that currency. This number will update and compound every 1 hour. Rewards are paid in QIV based on current prices.',
  },
]

const styles = StyleSheet.create({
  section: { marginBottom: 25 },
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.regular, lineHeight: 28 },
  description: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.regular, lineHeight: 22, color: COLORS.lightGrey36 },
})

/**
 * The bottom margin belongs to the section, so an added entry is spaced like the others.
 */
const RewardsHelpItem = ({ title, description }: { title: string; description: string }) => (
  <View style={styles.section}>
    <Text style={styles.title}>{title}</Text>
    <Text style={styles.description}>{description}</Text>
  </View>
)

/**
 * The page scrolls because the texts can be taller than a small screen.
 */
const Help = () => (
  <ScreenLayout header="How rewards are calculated" hasLongHeader scrollable>
    {SECTIONS.map(section => (
      <RewardsHelpItem key={section.title} {...section} />
    ))}
  </ScreenLayout>
)

export default Help
