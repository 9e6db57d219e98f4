/*
 * Fills the shared icon-and-title tile with a red ground. The caller's props are spread first, so
 * icon, title and colour stay fixed.
 */
import DeleteIcon from '@/components/icons/DeleteIcon'
import { COLORS } from '@/theme/colors'
import IconTitleButton from './IconTitleButton'
import { TILE_COLOR, type TileProps } from './tile'

interface BtnDeleteProps extends TileProps {
  /**
   * False leaves the title alone on the tile.
   */
  showIcon?: boolean
}

const container = { backgroundColor: COLORS.red }

/** The delete action behind a swiped row. */
const BtnDelete = ({ showIcon = true, ...rest }: BtnDeleteProps) => (
  <IconTitleButton
    {...rest}
    icon={showIcon && <DeleteIcon tintColor={TILE_COLOR} />}
    title="Remove"
    styledContainer={container}
  />
)

export default BtnDelete
