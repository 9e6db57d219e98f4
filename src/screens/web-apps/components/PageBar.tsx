/*
 * Draws the row of buttons under a web page. It keeps no state and knows nothing of the page: each
 * press goes straight to the caller's callback.
 */
import { View } from 'react-native'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { Glyph, type GlyphName } from '@/components/icons/Glyph'
import { COLORS } from '@/theme/colors'
import { communityStyles as styles } from './communityStyles'

interface SlotProps {
  label: string
  icon: GlyphName
  onPress: () => void
}

/**
 * The icon has no text, so the label is what screen readers announce and what tests find the
 * button by.
 */
const Slot = ({ label, icon, onPress }: SlotProps) => (
  <TouchableOpacity accessibilityLabel={label} style={styles.slot} onPress={onPress}>
    <Glyph name={icon} size={30} color={COLORS.colorGreyBold} />
  </TouchableOpacity>
)

/**
 * Buttons are never disabled here, so the callbacks must cope with a press when there is no page
 * to go to.
 */
interface PageBarProps {
  onBack: () => void
  onForward: () => void
  onRefresh: () => void
}

/** The bar under a web page that walks through the page's own history. */
const PageBar = ({ onBack, onForward, onRefresh }: PageBarProps) => (
  <View style={styles.bar}>
    <Slot label="Previous page" icon="arrow-left" onPress={onBack} />
    <Slot label="Next page" icon="arrow-right" onPress={onForward} />
    <View style={styles.slot} />
    <Slot label="Refresh" icon="refresh" onPress={onRefresh} />
  </View>
)

export default PageBar
