/*
 * Shows a slashed node's owner where to find instructions, under a `NodeStatusRow` without dot or
 * spinner. Other nodes get nothing.
 */
import { useState } from 'react'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { linkingService } from '@/services/linkingService'
import type { Device } from '@/services/node/Device'
import { detailStyles as styles } from './detailStyles'
import NodeStatusRow from './NodeStatusRow'

const GUIDE = '/t/node-unstaking-slashed-read-me-re-stake-guide/14040'
/**
 * Begins with a space because it follows the end of a sentence. It is added for virtual nodes and
 * for those with `IsFundedUnstaked`.
 */
const OWN_STAKE =
  ' Your stake has been returned to you. Please check your assets in this keychain, and follow the prompt to convert your coins from v1 to v2 if necessary. New'

/** The notice of a slashed node, which shows until it is tapped away. */
const SlashedStatusView = ({ item }: { item: Device }) => {
  // False means that the notice is open. This lives in the component, so a dismissed notice is
  // back when the screen is mounted again.
  const [expanded, setExpanded] = useState(false)
  // Must stay below `useState`: hooks have to run in the same order at every draw, slashed or not.
  if (!item.IsSlashing) return null
  return (
    <>
      <NodeStatusRow value="Slashed" expanded={expanded} onToggle={() => setExpanded(!expanded)} />
      {!expanded && (
        <Text3 style={[styles.help, styles.paragraph]}>
          {'No worries. '}
          <Text
            role="link"
            style={[styles.help, styles.underlined]}
            onPress={() => linkingService.openUrl(CONSTANT_CONFIGS.MAIN_WEBSITE + GUIDE)}
          >
            Follow these instructions
          </Text>
          {' to get back up and running again.'}
          {(item.IsVNode || item.IsFundedUnstaked) && OWN_STAKE}
        </Text3>
      )}
    </>
  )
}

export default SlashedStatusView
