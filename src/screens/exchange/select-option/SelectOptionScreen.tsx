import NothingToShow from '@/components/layout/NothingToShow'
import { withLayout_2 } from '@/components/layout/withLayout'

/** The picker opened by its route, which brings no options. */
const SelectOptionScreen = () => <NothingToShow title="" />

export default withLayout_2(SelectOptionScreen)
