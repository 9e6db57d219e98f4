/*
 * Tells the owner what a staked or unstaking node is doing, with an explanation that can be
 * folded. `statusOf` turns the node's flags into a `Status`, whose value goes to `NodeStatusRow`
 * and whose help and article are drawn beneath it. Three statuses are constants; the offline one
 * is built for each node, because its steps depend on the kind of node and its host.
 */
import { useState } from 'react'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import { CONSTANT_URLS } from '@/constants/urls'
import { linkingService } from '@/services/linkingService'
import type { Device } from '@/services/node/Device'
import { supportEmail } from '@/settings'
import { COLORS } from '@/theme/colors'
import { detailStyles as styles } from './detailStyles'
import NodeStatusRow from './NodeStatusRow'

interface Status {
  value: string
  help: string
  /**
   * Drawn as a link under the help; the offline status has none.
   */
  article?: { title: string; uri: string }
}

const LIFECYCLE = { title: 'Learn about the validator lifecycle', uri: CONSTANT_URLS.VALIDATOR_LIFECYCLE }

const UNSTAKING: Status = {
  value: 'Unstaking',
  help: 'This Node will complete the unstaking process the next time it is randomly selected to create blocks. As such, unstaking times will vary. This may take anywhere between 4 hours to 21 days.',
  article: { title: 'Learn more about unstaking', uri: CONSTANT_URLS.UNSTAKING_PROCESS },
}
const WORKING: Status = {
  value: 'Creating',
  help: 'This Node is now working to create blocks, validate transactions, and earn rewards. It will continue to work and earn for at least 1 epoch (4 hours).',
  article: LIFECYCLE,
}
const WAITING: Status = {
  value: 'Waiting',
  help: 'This Node is currently waiting to be selected to create blocks and earn rewards. All Nodes have an equal chance of selection. Numbers may vary in the short-term, but will even out over time through random uniform distribution.',
  article: LIFECYCLE,
}

/**
 * A virtual node gets steps for its server, with its host filled in, and a device gets steps for
 * the home. Each step takes a line, and a blank line sets off the support address.
 */
const offline = (node: Device): Status => {
  const steps = node.IsVNode
    ? [
        `1. Make sure your VPS at IP ${node.Host} is running`,
        '2. SSH into your VPS and enter this command “sudo docker ps” to check if “qln_mainnet” and “eth_mainnet” are up. If you don’t see any of them, restart the Node with this command “sudo bash run.sh”.',
      ]
    : [
        '1. Make sure the blue light is on',
        '2. Make sure that your home Wi-Fi is connected',
        '3. Power cycle the Node and wait a few minutes',
      ]
  return { value: 'Offline', help: `${steps.join('\n')}\n\nIf this issue persists, reach out to us at ${supportEmail}` }
}

/**
 * The order ranks the states: a node that is offline while unstaking reads "Offline", as that is
 * what its owner can act on. Waiting is what remains when no flag holds.
 */
const statusOf = (node: Device): Status => {
  if (node.IsOffline) return offline(node)
  if (node.IsUnstaking) return UNSTAKING
  return node.IsWorking ? WORKING : WAITING
}

/** What a staked node is doing. An offline one shows its help at once, the others at a tap. */
const NodeStatusView = ({ item, isLoading }: { item: Device; isLoading: boolean }) => {
  // Records a departure from the default, not whether the help is visible. The help shows when
  // this differs from `IsOffline`: online, false hides it and a tap shows it; offline, false shows
  // it and a tap hides it.
  const [expanded, setExpanded] = useState(false)
  // `IsUnstaking` is asked too, so a node that no longer counts as staked keeps its row until
  // unstaking is over.
  if (!item.IsStaked && !item.IsUnstaking) return null
  // Worked out at every draw: records change in place, so a result remembered per `item` would go
  // stale.
  const { value, help, article } = statusOf(item)
  return (
    <>
      <NodeStatusRow
        value={value}
        color={item.StatusColor || COLORS.white}
        isLoading={isLoading}
        expanded={expanded}
        onToggle={() => setExpanded(!expanded)}
      />
      {expanded !== item.IsOffline && (
        <>
          <Text3 style={[styles.help, styles.paragraph]}>{help}</Text3>
          {article && (
            <Text
              role="link"
              style={[styles.help, styles.paragraph, styles.underlined]}
              onPress={() => linkingService.openCommunityUrl(article.uri)}
            >
              {article.title}
            </Text>
          )}
        </>
      )}
    </>
  )
}

export default NodeStatusView
