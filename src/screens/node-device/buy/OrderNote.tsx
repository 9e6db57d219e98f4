/*
 * Draws a short text in the shared note style, 8 below its neighbour unless told otherwise.
 */
import Text4 from '@/components/core/Text4'
import { buyStyles } from './buyStyles'

const OrderNote = ({ description, marginTop = 8 }: { description: string; marginTop?: number }) => (
  <Text4 style={[buyStyles.note, { marginTop }]}>{description}</Text4>
)

export default OrderNote
