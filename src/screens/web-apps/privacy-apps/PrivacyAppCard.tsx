/*
 * Draws one app as a card that can be pressed: icon and headings, then tags, then the description.
 * It keeps no state and knows no routes. A press hands the card's own `privacyAppId` to
 * `onPressItem`, and the caller decides what opens.
 */
import type { ReactElement } from 'react'
import { StyleSheet, View } from 'react-native'
import ButtonTyni from '@/components/buttons/ButtonTyni'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

export interface PrivacyApp {
  /** The key of its swap platform. */
  privacyAppId: string
  /**
   * Rendered as it is, inside a box of 50 by 50 that neither scales nor clips it, so the element
   * has to bring a fitting size.
   */
  icon: ReactElement
  headerTitle: string
  headerSub: string
  /** Its tags. */
  groupActions: readonly { id: string; title: string }[]
  desc: string
  /**
   * Gets the id back, so that one handler can serve a whole list of cards.
   */
  onPressItem: (privacyAppId: string) => void
}

const styles = StyleSheet.create({
  card: { borderRadius: 16, padding: 16, gap: 16, marginBottom: 24 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  icon: { width: 50, height: 50, alignItems: 'center', justifyContent: 'center' },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
})

/** A tag keeps its press from the card, and is no stop for the keyboard. */
const nothing = () => {}

const PrivacyAppCard = ({
  privacyAppId,
  icon,
  headerTitle,
  headerSub,
  groupActions,
  desc,
  onPressItem,
}: PrivacyApp) => {
  // Theme colours are known only while rendering, so they are merged in below; the style sheet
  // above is built once, when the module loads.
  const { background3, subText } = useColors()
  return (
    <TouchableOpacity style={[styles.card, { backgroundColor: background3 }]} onPress={() => onPressItem(privacyAppId)}>
      <View style={styles.header}>
        <View style={styles.icon}>{icon}</View>
        <View>
          <Text style={FONT.TEXT.quorlanH5}>{headerTitle}</Text>
          <Text style={[FONT.TEXT.quorlanP2, { color: subText }]}>{headerSub}</Text>
        </View>
      </View>
      <View style={styles.tags}>
        {groupActions.map(({ id, title }) => (
          <ButtonTyni key={id} title={title} activeOpacity={1} focusable={false} onPress={nothing} />
        ))}
      </View>
      <Text style={FONT.TEXT.quorlanP1}>{desc}</Text>
    </TouchableOpacity>
  )
}

export default PrivacyAppCard
