/*
 * Puts the thin-lined `searchThin` drawing in an `IconButton`; memoised on its props.
 */
import { memo } from 'react'
import { searchThin } from './drawings/buttons'
import { IconButton, type IconButtonProps } from './IconButton'

const SearchThinIcon = (props: IconButtonProps) => <IconButton drawing={searchThin} {...props} />

export default memo(SearchThinIcon)
