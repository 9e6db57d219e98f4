/*
 * Draws a news category and, by recursion, the categories inside it. `NewsCategory` decides
 * whether the category appears and prints its heading; `layoutType` then leads either to
 * `NewsList` for the items or to a further `NewsCategory` for each child. Both components read the
 * user's id from the store, because removal is a mark of each user.
 */
import { StyleSheet } from 'react-native'
import BtnDelete from '@/components/buttons/BtnDelete'
import SwipeRow from '@/components/common/SwipeRow'
import Text from '@/components/core/Text'
import { FONT } from '@/theme/font'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { handleShouldRenderCategory, isRemoved, LAYOUT_TYPE, TYPE, type NewsCategoryRecord } from '../models/newsTypes'
import { actionRemoveNews } from '../state/news/newsActions'
import { userIdSelector } from '../state/profile/profileSelectors'
import NewsItem from './NewsItem'

interface NewsCategoryProps {
  category: NewsCategoryRecord
  lastNewsID?: number
}

/**
 * Widened to numbers so that `includes` accepts whatever type arrives. An item list of a type
 * outside these is not drawn.
 */
const KNOWN_TYPES: readonly number[] = Object.values(TYPE)

const styles = StyleSheet.create({
  title: { ...FONT.TEXT.quorlanH4, marginHorizontal: 24, marginTop: 24, marginBottom: 8 },
  subTitle: { ...FONT.TEXT.quorlanH6, marginHorizontal: 24, marginTop: 12, marginBottom: 4 },
})

const NewsList = ({ category: { type, listNews }, lastNewsID }: NewsCategoryProps) => {
  const dispatch = useAppDispatch()
  const userId = useAppSelector(userIdSelector)
  if (!KNOWN_TYPES.includes(type)) return null
  return listNews?.map(item => {
    const drawn = <NewsItem key={item.id} item={item} type={type} lastNewsID={lastNewsID} />
    // Kinds other than news return here, before the removal check, and so can't be swiped away.
    if (type !== TYPE.news) return drawn
    if (isRemoved(item, userId)) return null
    const remove = <BtnDelete showIcon={false} onPress={() => void dispatch(actionRemoveNews(item.id))} />
    return (
      <SwipeRow key={item.id} button={remove}>
        {drawn}
      </SwipeRow>
    )
  })
}

/** A heading with news items, or with further categories. */
const NewsCategory = ({ category, lastNewsID }: NewsCategoryProps) => {
  const userId = useAppSelector(userIdSelector)
  const { title, parentCatId, layoutType, listCats } = category
  // Example: with type 1 and two items that this user has marked -1, the heading goes too; with
  // type 2 and no items, the heading stays.
  if (!handleShouldRenderCategory(category, userId)) return null
  return (
    <>
      {!!title && <Text style={parentCatId === 0 ? styles.title : styles.subTitle}>{title}</Text>}
      {layoutType === LAYOUT_TYPE.root && <NewsList category={category} lastNewsID={lastNewsID} />}
      {layoutType === LAYOUT_TYPE.child && listCats?.map(child => <NewsCategory key={child.id} category={child} />)}
    </>
  )
}

export default NewsCategory
