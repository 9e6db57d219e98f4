import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import OrderLimit from './OrderLimit'

/** The order form outside the Trade tab, where it needs a way back. */
const OrderLimitScreen = () => (
  <>
    <Header title="" />
    <OrderLimit />
  </>
)

export default withLayout_2(OrderLimitScreen, 'background2')
