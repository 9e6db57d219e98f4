import { useCallback, useLayoutEffect, useRef, useState } from 'react'
import { selectFieldValue } from '@/components/form/state/formSelectors'
import { reset } from '@/components/form/state/formSlice'
import { useFocus } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector, type RootState } from '@/utils/store/state'
import { searchBoxConfig } from './searchBoxConfig'

const { form, searchBox } = searchBoxConfig

/** The header's search text in lower case, without white space at its ends. */
export const keySearchSelector = (state: RootState): string =>
  (selectFieldValue(state, form, searchBox) ?? '').toLowerCase().trim()

interface SearchBoxOptions<Item> {
  data: readonly Item[]
  /** Gives the items that match the key. Runs only when the key or the number of items changes, and on `refresh`. */
  handleFilter: (keySearch: string) => readonly Item[]
  /** Whether the search is emptied each time the screen comes to the front. */
  shouldCleanSearch?: boolean
}

type SearchBox<Item> = [
  list: readonly Item[],
  /** The search text in lower case, without white space at its ends. */
  keySearch: string,
  /** Filters again, or takes the given list, while there is a key: for data that change but keep their number. */
  refresh: (list?: readonly Item[]) => void,
]

/** Filters a screen's list by the search text of the header. */
export const useSearchBox = <Item>({
  data,
  handleFilter,
  shouldCleanSearch = true,
}: SearchBoxOptions<Item>): SearchBox<Item> => {
  const dispatch = useAppDispatch()
  const keySearch = useAppSelector(keySearchSelector)
  const [result, setResult] = useState<readonly Item[]>([])

  const latest = useRef({ keySearch, handleFilter })
  useLayoutEffect(() => {
    latest.current = { keySearch, handleFilter }
  })
  const refresh = useCallback((list?: readonly Item[]) => {
    const { keySearch: key, handleFilter: filter } = latest.current
    if (key) setResult(list ?? filter(key))
  }, [])

  // Before the screen is painted, so that no outdated result shows.
  useLayoutEffect(() => refresh(), [refresh, keySearch, data.length])

  useFocus(() => {
    if (!shouldCleanSearch) return
    setResult([])
    dispatch(reset(form))
  })

  return [keySearch ? result : data, keySearch, refresh]
}
