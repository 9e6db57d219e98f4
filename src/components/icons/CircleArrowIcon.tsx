/*
 * Renders the circled arrow drawing, memoised and without any props.
 */
import { memo } from 'react'
import { circleArrow } from './drawings/general'
import { Picture } from './Picture'

const CircleArrowIcon = () => <Picture drawing={circleArrow} />

export default memo(CircleArrowIcon)
