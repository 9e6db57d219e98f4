/*
 * Shows the factories that detailsSelector derives from the store, one labelled row each; the
 * label is also the React key, so no two may share one.
 */
import { View } from 'react-native'
import Text from '@/components/core/Text'
import { globalStyles } from '@/theme/globalStyles'
import { useAppSelector } from '@/utils/store/state'
import { Hook, styled } from '../components/Hook'
import { detailsSelector } from '../state/chart/chartSelectors'

const ChartPoolDetails = () => (
  <View style={globalStyles.defaultPadding2}>
    {useAppSelector(detailsSelector).factories.map(({ label, value }) => (
      <Hook key={label} label={label} customValue={<Text style={styled.value}>{value}</Text>} />
    ))}
  </View>
)

export default ChartPoolDetails
