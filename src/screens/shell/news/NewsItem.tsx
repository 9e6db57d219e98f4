/*
 * Draws one row of the bulletin and answers a tap on it. `type` chooses between a bullet, a
 * picture and the bare title. `more`, the address behind the item, makes the row a link with a
 * chevron and touch feedback; without it a tap still dispatches the read action but goes nowhere.
 * Whether the row stands out is worked out on each render from `lastNewsID`.
 */
import { StyleSheet, View } from 'react-native'
import ImageCached from '@/components/common/ImageCached'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import CircleIcon from '@/components/icons/CircleIcon'
import { Glyph } from '@/components/icons/Glyph'
import { routeNames } from '@/constants/routeNames'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch } from '@/utils/store/state'
import { TYPE, type NewsItemRecord } from '../models/newsTypes'
import { actionReadNews } from '../state/news/newsActions'

interface NewsItemProps {
  item: NewsItemRecord
  /** One of `TYPE`: how the item looks. */
  type: number
  /** Items after this one stand out. */
  lastNewsID?: number
}

const styles = StyleSheet.create({
  item: { flexDirection: 'row', alignItems: 'center', paddingVertical: 10, paddingHorizontal: 24 },
  bullet: { width: 6, height: 6, borderRadius: 3, marginRight: 12 },
  picture: { width: 55, height: 55, marginRight: 16 },
  text: { ...FONT.STYLE.medium, flex: 1, fontSize: FONT.SIZE.regular, lineHeight: 24 },
  newText: { color: COLORS.black },
})

/**
 * The same in each theme, which is why a new row's text and chevron are black instead of the
 * theme's colour.
 */
const NEW = '#D9F4FF'

const NewsItem = ({ item, type, lastNewsID = 0 }: NewsItemProps) => {
  const { id, title = '', description = '', icon, more } = item
  const { navigate, setParams } = useNavigation<'News'>()
  const dispatch = useAppDispatch()
  const { text1, background1, icon1 } = useColors()
  // With `lastNewsID` 5, item 6 stands out and item 5 doesn't. At 0, the default, and at 1 nothing
  // is marked.
  const isNew = type !== TYPE.whatNext && lastNewsID > 1 && id > lastNewsID
  const color = isNew ? COLORS.black : text1

  const press = () => {
    void dispatch(actionReadNews(id))
    if (!more) return
    // Comes before leaving: the screen hands this parameter to its rows, so 0 has cleared their
    // marks when the user returns.
    setParams({ lastNewsID: 0 })
    navigate(routeNames.Community, { uri: more })
  }

  return (
    <TouchableOpacity
      style={[styles.item, { backgroundColor: isNew ? NEW : background1 }]}
      activeOpacity={more ? undefined : 1}
      accessibilityRole={more ? 'link' : undefined}
      onPress={press}
    >
      {type === TYPE.news && <CircleIcon style={[styles.bullet, { backgroundColor: color }]} />}
      {type === TYPE.whatNews && <ImageCached uri={icon} style={styles.picture} />}
      <Text style={[styles.text, isNew && styles.newText]}>
        {title}
        {type === TYPE.whatNews ? '  ' : ' '}
        {!!more && type !== TYPE.whatNext && <Text style={{ color: icon1 }}>{description}</Text>}
      </Text>
      {!!more && (
        <View>
          <Glyph name="chevron-thin-right" size={14} color={color} />
        </View>
      )}
    </TouchableOpacity>
  )
}

export default NewsItem
