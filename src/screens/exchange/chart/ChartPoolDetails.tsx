import { View } from 'react-native'
import { globalStyles } from '@/theme/globalStyles'
import { useAppSelector } from '@/utils/store/state'
import { Hook } from '../components/Hook'
import { detailsSelector } from '../state/chart/chartSelectors'

const ChartPoolDetails = () => (
  <View style={globalStyles.defaultPadding2}>
    {useAppSelector(detailsSelector).factories.map(({ label, value }) => (
      <Hook key={label} label={label} value={value} />
    ))}
  </View>
)

export default ChartPoolDetails
