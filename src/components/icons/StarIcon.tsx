/*
 * Paints the star blue when `isBlue` is set and white otherwise.
 */
import { star } from './drawings/marks'
import { Picture } from './Picture'

const StarIcon = ({ isBlue }: { isBlue?: boolean }) => <Picture drawing={star} paint={isBlue ? '#1A73E8' : 'white'} />

export default StarIcon
