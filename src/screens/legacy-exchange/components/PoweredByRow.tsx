import ExpandableInfoRow from '@/components/common/ExpandableInfoRow'
import { useNetworkColor } from './networkColors'

const PoweredByRow = ({ network }: { network?: string | null }) => {
  const color = useNetworkColor(network)
  return network ? <ExpandableInfoRow left="" right={`Powered by ${network}`} style={{ color }} /> : null
}

export default PoweredByRow
