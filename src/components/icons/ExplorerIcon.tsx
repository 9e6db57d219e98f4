/*
 * Renders the explorer drawing as it is, without taking props.
 */
import { explorer } from './drawings/menu'
import { Picture } from './Picture'

const ExplorerIcon = () => <Picture drawing={explorer} />

export default ExplorerIcon
