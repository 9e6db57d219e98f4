/*
 * Uses the shared tile for its icon alone, with the title hidden, so the label names it for screen
 * readers.
 */
import QuestionIcon from '@/components/icons/QuestionIcon'
import IconTitleButton from './IconTitleButton'
import type { TileProps } from './tile'

const container = { padding: 20, paddingLeft: 0 }

const BtnQuestion = (props: TileProps) => (
  <IconTitleButton
    accessibilityLabel="Help"
    {...props}
    icon={<QuestionIcon />}
    hiddenTitle
    styledContainer={container}
  />
)

export default BtnQuestion
