/*
 * Draws one row of text for each receiver, worded by `receiverText` from its place in the request.
 * Scrolling alone raises the number of rows.
 */
import { useState } from 'react'
import { ScrollView } from 'react-native'
import Text from '@/components/core/Text'
import { receiverText } from './requestAmounts'
import type { ShownRequest } from './RequestSendTx'
import { requestSendTxStyle as styles } from './shadeAppStyles'

/** Who gets what. A page can name thousands: more are drawn as the user comes near the end. */
const ReceiverList = ({ request }: { request: ShownRequest }) => {
  const [drawn, setDrawn] = useState(20)
  // One more than `paymentInfos`, since `toAddress` is paid too.
  const count = request.paymentInfos.length + 1
  return (
    <ScrollView
      style={styles.receivers}
      nestedScrollEnabled
      scrollEventThrottle={50}
      onScroll={({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
        const left = contentSize.height - contentOffset.y - layoutMeasurement.height
        // With a box 200 high, 350 left below is under 400, so 20 rows become 40. `drawn` may pass
        // `count`; the `Math.min` below caps it.
        if (left < 2 * layoutMeasurement.height && drawn < count) setDrawn(2 * drawn)
      }}
    >
      {Array.from({ length: Math.min(drawn, count) }, (_, place) => (
        <Text key={place} style={styles.receiver}>
          {receiverText(request, place)}
        </Text>
      ))}
    </ScrollView>
  )
}

export default ReceiverList
