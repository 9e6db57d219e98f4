import View from '@/components/core/View'
import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import OrderLimit from './OrderLimit'

/** The order form outside the Trade tab, where it needs a way back. */
const OrderLimitScreen = () => (
  <>
    <Header title="" />
    {/* The form has a sheet of its own, but only once it is loaded. */}
    <View fullFlex borderTop>
      <OrderLimit />
    </View>
  </>
)

export default withLayout_2(OrderLimitScreen)
