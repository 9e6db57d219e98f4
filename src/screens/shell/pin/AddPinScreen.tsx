import { withLayout_2 } from '@/components/layout/withLayout'
import AddPIN from './AddPIN'

export default withLayout_2(AddPIN)
