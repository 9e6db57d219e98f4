import orderBy from 'lodash/orderBy'
import { useMemo } from 'react'
import { StyleSheet } from 'react-native'
import RefreshControl from '@/components/core/RefreshControl'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { useFocus, useParam } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import { camelCaseKeys } from '@/utils/text/camelCaseKeys'
import type { NewsCategoryRecord } from '../models/newsTypes'
import { newsSelector } from '../state/news/newsSlice'
import NewsCategory from './NewsCategory'
import { withNews, type WithNewsProps } from './withNews'

// The rows reach the edges of the sheet, so that a new one stands out whole.
const styles = StyleSheet.create({ sheet: { paddingHorizontal: 0, paddingTop: 0 } })

/** The bulletin: what is new, and what comes. */
const NewsScreen = ({ handleFetchNews }: WithNewsProps) => {
  const { data, isFetching } = useAppSelector(newsSelector)
  const lastNewsID = useParam('lastNewsID', 0)
  const categories = useMemo(
    () =>
      orderBy(data, 'Type').map(category => ({
        key: category.ID,
        category: camelCaseKeys<NewsCategoryRecord>(category),
      })),
    [data],
  )
  useFocus(handleFetchNews)

  return (
    <>
      <Header title="Bulletin" />
      <ScrollViewBorder
        style={styles.sheet}
        paddingBottom
        refreshControl={<RefreshControl refreshing={isFetching} onRefresh={handleFetchNews} />}
      >
        {categories.map(({ key, category }) => (
          <NewsCategory key={key} category={category} lastNewsID={lastNewsID} />
        ))}
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(withNews(NewsScreen))
