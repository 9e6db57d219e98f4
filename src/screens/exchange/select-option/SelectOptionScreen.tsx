import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import SelectOptionModal from '../components/select-option/SelectOptionModal'

/** The picker opened by its route, which brings no options: an empty sheet, and the way back. */
const SelectOptionScreen = () => (
  <>
    <Header title="" />
    <SelectOptionModal />
  </>
)

export default withLayout_2(SelectOptionScreen)
