import { withLayout_2 } from '@/components/layout/withLayout'
import { useParam } from '@/utils/navigation/useNavigation'
import AddPIN from './AddPIN'

/**
 * A lock that is asked for while the keypad is open for something else takes its place, with no digits entered:
 * the code that the user gives to unlock must not erase the passcode.
 */
const AddPinScreen = () => <AddPIN key={useParam('AddPin', 'action')} />

export default withLayout_2(AddPinScreen, 'background2')
