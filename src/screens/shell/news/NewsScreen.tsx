/*
 * Shows the bulletin by category, and fetches it when the screen gains focus or is pulled down.
 * `withNews` supplies the fetch and its failure flag, while the list itself comes from the store,
 * so a list fetched elsewhere appears here too. `Categories` sorts and converts the raw records
 * inside an error boundary, and passes on the route's `lastNewsID`, which decides the rows that
 * stand out.
 */
import orderBy from 'lodash/orderBy'
import { useMemo } from 'react'
import { StyleSheet } from 'react-native'
import ErrorBoundary from '@/components/common/ErrorBoundary'
import RefreshControl from '@/components/core/RefreshControl'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { useFocus, useParam } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import { camelCaseKeys } from '@/utils/text/camelCaseKeys'
import type { NewsCategoryRecord, RawNewsCategory } from '../models/newsTypes'
import { newsSelector } from '../state/news/newsSlice'
import NewsCategory from './NewsCategory'
import { withNews, type WithNewsProps } from './withNews'

/**
 * Declaration merging adds this screen's parameters to the shared route types, where `useParam`
 * finds `lastNewsID`.
 */
declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    News: { lastNewsID?: number }
  }
}

const styles = StyleSheet.create({
  // The rows reach the edges of the sheet, so that a new one stands out whole.
  sheet: { paddingHorizontal: 0, paddingTop: 0 },
  trouble: { margin: 24, textAlign: 'center' },
})

/**
 * A component of its own, because an error boundary catches what its descendants throw while
 * rendering, not what `NewsScreen` throws itself: a record that can't be converted must fail in
 * here.
 */
const Categories = ({ data }: { data: RawNewsCategory[] }) => {
  const lastNewsID = useParam('News', 'lastNewsID', 0)
  const categories = useMemo(
    () =>
      orderBy(data, 'Type').map(category => ({
        key: category.ID,
        category: camelCaseKeys<NewsCategoryRecord>(category),
      })),
    [data],
  )
  return categories.map(({ key, category }) => <NewsCategory key={key} category={category} lastNewsID={lastNewsID} />)
}

/** The bulletin: what is new, and what comes. */
const NewsScreen = ({ handleFetchNews, hasFailed }: WithNewsProps) => {
  // `data` outlives a failed fetch, so the trouble text is kept for an empty list; otherwise the
  // old bulletin simply stays.
  const { data, isFetching } = useAppSelector(newsSelector)
  useFocus(handleFetchNews)

  return (
    <>
      <Header title="Bulletin" />
      <ScrollViewBorder
        style={styles.sheet}
        paddingBottom
        refreshControl={<RefreshControl refreshing={isFetching} onRefresh={handleFetchNews} />}
      >
        {hasFailed && !data.length && (
          <Text style={styles.trouble}>The bulletin could not be loaded. Pull down to try again.</Text>
        )}
        {/* A bulletin that can't be drawn leaves the screen standing, which fetches the next one. */}
        <ErrorBoundary
          resetKey={data}
          fallback={<Text style={styles.trouble}>The bulletin can’t be shown right now.</Text>}
        >
          <Categories data={data} />
        </ErrorBoundary>
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(withNews(NewsScreen))
