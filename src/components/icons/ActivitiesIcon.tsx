/*
 * Shows the activities picture at 24 by 18 points; a `source` among the props is overridden.
 */
import { Bitmap, type BitmapProps } from './Bitmap'

const picture = require('@/assets/images/icons/activities_icon.png')

const ActivitiesIcon = (props: BitmapProps) => <Bitmap {...props} source={picture} size={[24, 18]} />

export default ActivitiesIcon
