/*
 * Draws the crossed eye when `hideEye` is true, otherwise the open one.
 */
import { memo } from 'react'
import { eyeCrossed, eyeOpen } from './drawings/marks'
import { Picture } from './Picture'

const EyeIcon = ({ hideEye }: { hideEye: boolean }) => <Picture drawing={hideEye ? eyeCrossed : eyeOpen} />

export default memo(EyeIcon)
