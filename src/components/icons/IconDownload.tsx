/*
 * Renders the download drawing as it is, without taking props.
 */
import { download } from './drawings/keychain'
import { Picture } from './Picture'

const IconDownload = () => <Picture drawing={download} />

export default IconDownload
