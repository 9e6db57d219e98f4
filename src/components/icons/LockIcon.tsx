/*
 * Renders the lock drawing, memoised and without any props.
 */
import { memo } from 'react'
import { lock } from './drawings/general'
import { Picture } from './Picture'

const LockIcon = () => <Picture drawing={lock} />

export default memo(LockIcon)
