/*
 * Wraps the export icon in a touchable; the caller's `onPress` does the exporting.
 */
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import ExportIcon from '@/components/icons/ExportIcon'

const BtnExport = (props: TouchableOpacityProps) => (
  <TouchableOpacity accessibilityLabel="Export" {...props}>
    <ExportIcon />
  </TouchableOpacity>
)

export default BtnExport
