import { View } from 'react-native'
import RowSpaceText from '@/components/common/RowSpaceText'
import { styled } from './styles'

/** The lines under a form. Two coins may have one symbol, so labels can repeat. */
const Extra = ({ rows = [] }: { rows?: readonly { label: string; value: string | number }[] }) => (
  <View style={styled.lines}>
    {rows.map((row, index) => (
      <RowSpaceText key={index} {...row} />
    ))}
  </View>
)

export default Extra
