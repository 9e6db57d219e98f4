/*
 * Shows the built-in shadeApps as a scrolling list of cards, or an invitation while `BUILT_IN` is
 * empty. A pressed card leads to `onGo` with its whole entry, and the parent does the opening.
 */
import { Image, ScrollView, StyleSheet, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { Invitation } from '../bridge/ShadeAppPage'

interface BuiltInShadeApp {
  id: string
  image: ImageSourcePropType
  title: string
  desc: string
  name: string
  url: string
}

/** The shadeApps that come with the wallet: none so far. */
const BUILT_IN: readonly BuiltInShadeApp[] = []

/**
 * `flexGrow` lets the content fill the screen when there is little of it. The card's `overflow` is
 * what rounds the corners of the image, which reaches its edges.
 */
const shadeappItemStyle = StyleSheet.create({
  list: { flexGrow: 1, padding: 24, gap: 24 },
  card: { borderRadius: 16, overflow: 'hidden', paddingBottom: 16 },
  image: { width: '100%', height: 400 },
  title: { ...FONT.TEXT.quorlanH5, marginHorizontal: 16, marginTop: 16 },
  desc: { ...FONT.TEXT.quorlanP1, marginHorizontal: 16, marginTop: 8 },
})

interface ShadeAppCardProps extends Pick<BuiltInShadeApp, 'image' | 'url' | 'title' | 'desc'> {
  /**
   * Called with the card's url. The list passes a closure that ignores it and hands over the whole
   * entry instead.
   */
  onPress?: (url: string) => void
  style?: StyleProp<ViewStyle>
}

/**
 * The hook sits inside the style expression but still runs on every render. Moved behind a
 * condition, it would break React's order of hooks.
 */
const ShadeAppCard = ({ image, url, title, desc, onPress, style }: ShadeAppCardProps) => (
  <TouchableOpacity
    style={[shadeappItemStyle.card, { backgroundColor: useColors().background3 }, style]}
    onPress={() => onPress?.(url)}
  >
    <Image source={image} resizeMode="cover" style={shadeappItemStyle.image} />
    <Text numberOfLines={2} style={shadeappItemStyle.title}>
      {title}
    </Text>
    <Text numberOfLines={3} style={shadeappItemStyle.desc}>
      {desc}
    </Text>
  </TouchableOpacity>
)

/**
 * The negation matters: it yields `false`, which renders nothing, while a bare length of 0 would
 * be rendered as text outside a `Text`, which React Native refuses.
 */
const ShadeAppList = ({ onGo }: { onGo: (app: BuiltInShadeApp) => void }) => (
  <ScrollView style={{ backgroundColor: useColors().background2 }} contentContainerStyle={shadeappItemStyle.list}>
    {!BUILT_IN.length && <Invitation />}
    {BUILT_IN.map(app => (
      <ShadeAppCard key={app.id} {...app} onPress={() => onGo(app)} />
    ))}
  </ScrollView>
)

export default ShadeAppList
