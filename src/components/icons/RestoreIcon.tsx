/*
 * Shows the `restore` drawing, which fixes both size and colour.
 */
import { restore } from './drawings/keychain'
import { Picture } from './Picture'

const RestoreIcon = () => <Picture drawing={restore} />

export default RestoreIcon
