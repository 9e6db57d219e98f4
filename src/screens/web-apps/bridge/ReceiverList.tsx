import { memo, useState } from 'react'
import { ScrollView } from 'react-native'
import Text from '@/components/core/Text'
import { receiverText } from './requestAmounts'
import type { ShownRequest } from './RequestSendTx'
import { requestSendTxStyle as styles } from './shadeAppStyles'

const SLICE = 20

const placesFrom = (start: number, end: number) => Array.from({ length: end - start }, (_, index) => start + index)

const Slice = memo(({ request, start, end }: { request: ShownRequest; start: number; end: number }) =>
  placesFrom(start, end).map(place => (
    <Text key={place} style={styles.receiver}>
      {receiverText(request, place)}
    </Text>
  )),
)
Slice.displayName = 'Slice'

/** Who gets what. A page can name thousands: each slice is drawn when the user comes near it. */
const ReceiverList = ({ request }: { request: ShownRequest }) => {
  const [slices, setSlices] = useState(1)
  const count = request.paymentInfos.length + 1
  return (
    <ScrollView
      style={styles.receivers}
      nestedScrollEnabled
      scrollEventThrottle={50}
      onScroll={({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
        const left = contentSize.height - contentOffset.y - layoutMeasurement.height
        if (left < 2 * layoutMeasurement.height && slices * SLICE < count) setSlices(slices + 1)
      }}
    >
      {placesFrom(0, Math.min(slices, Math.ceil(count / SLICE))).map(slice => (
        <Slice key={slice} request={request} start={slice * SLICE} end={Math.min(count, (slice + 1) * SLICE)} />
      ))}
    </ScrollView>
  )
}

export default ReceiverList
