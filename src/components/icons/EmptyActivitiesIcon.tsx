/*
 * Shows the empty-activities picture at 70 by 70 points; a `source` in the props is overridden.
 */
import { Bitmap, type BitmapProps } from './Bitmap'

const picture = require('@/assets/images/icons/empty_activities.png')

const EmptyActivitiesIcon = (props: BitmapProps) => <Bitmap {...props} source={picture} size={[70, 70]} />

export default EmptyActivitiesIcon
