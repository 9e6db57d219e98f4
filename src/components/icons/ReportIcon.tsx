/*
 * Shows the `report` drawing with its own size and colours.
 */
import { report } from './drawings/settings'
import { Picture } from './Picture'

const ReportIcon = () => <Picture drawing={report} />

export default ReportIcon
