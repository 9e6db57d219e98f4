import { HELPER_CONSTANT } from '@/constants/helper'
import { FONT } from '@/theme/font'
import { infoRowStyles } from '@/theme/infoRowStyles'
import HelpLabel from './HelpLabel'
import { useNetworkColor } from './networkColors'

/** The exchange whose pool a trade goes through, as a row's label. */
const PowerTrade = ({ network }: { network?: string | null }) => {
  const color = useNetworkColor(network)
  if (!network) return null
  return (
    <HelpLabel
      label={network}
      help={HELPER_CONSTANT.NETWORK}
      textStyle={[infoRowStyles.text, FONT.STYLE.bold, { color }]}
    />
  )
}

export default PowerTrade
