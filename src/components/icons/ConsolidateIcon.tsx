/*
 * Renders the consolidate drawing as it is, without taking props.
 */
import { consolidate } from './drawings/settings'
import { Picture } from './Picture'

const ConsolidateIcon = () => <Picture drawing={consolidate} />

export default ConsolidateIcon
