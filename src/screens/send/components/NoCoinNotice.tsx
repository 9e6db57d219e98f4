import Notice from '@/components/common/Notice'
import View from '@/components/core/View'

/** Stands in place of a form that a push message opened without a coin. */
const NoCoinNotice = () => (
  <View fullFlex borderTop>
    <Notice text="Open a coin in your wallet to send it." />
  </View>
)

export default NoCoinNotice
