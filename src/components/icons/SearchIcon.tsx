/*
 * Paints the `search` drawing, which has no fill of its own, in `color`.
 */
import { memo } from 'react'
import { search } from './drawings/general'
import { Picture } from './Picture'

const SearchIcon = ({ color = 'white' }: { color?: string }) => <Picture drawing={search} paint={color} />

export default memo(SearchIcon)
