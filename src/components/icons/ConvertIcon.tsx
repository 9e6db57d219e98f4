/*
 * Renders the convert drawing as it is, without taking props.
 */
import { convert } from './drawings/settings'
import { Picture } from './Picture'

const ConvertIcon = () => <Picture drawing={convert} />

export default ConvertIcon
