/*
 * Fills the shared tile with a grey ground; the caller's props come first and can't change icon,
 * title or colour.
 */
import ReadIcon from '@/components/icons/ReadIcon'
import { COLORS } from '@/theme/colors'
import IconTitleButton from './IconTitleButton'
import { TILE_COLOR, type TileProps } from './tile'

const container = { backgroundColor: COLORS.lightGrey1 }

const BtnRead = (props: TileProps) => (
  <IconTitleButton
    {...props}
    icon={<ReadIcon tintColor={TILE_COLOR} />}
    title="Mark read"
    styledContainer={container}
  />
)

export default BtnRead
