/*
 * Looks up, once mounted, whether there is a network to return to, and offers a link that switches
 * to it and restarts the app.
 */
import { useEffect, useRef, useState } from 'react'
import { ExHandler } from '@/errors/ExHandler'
import { restartApp } from '@/platform/restart'
import type { ServerRecord } from '@/services/wallet/ServerRecord'
import { networkToReturnTo, switchNetwork } from '@/services/wallet/switchNetwork'
import { inBackground } from '@/utils/async/inBackground'
import TextLink from './TextLink'

/** Leads away from a developer's network while the settings are out of reach. Draws nothing on the main network. */
const NetworkWayBack = () => {
  const [network, setNetwork] = useState<ServerRecord>()
  // A ref changes at once, without waiting for a render, so a quick second press finds it set and
  // does nothing.
  const isLeaving = useRef(false)
  useEffect(() => inBackground(networkToReturnTo().then(setNetwork)), [])
  if (!network) return null

  const leave = async () => {
    if (isLeaving.current) return
    isLeaving.current = true
    try {
      await switchNetwork(network, { isReturn: true })
      restartApp()
    } catch (error) {
      // Only a failure frees the link for another try.
      isLeaving.current = false
      new ExHandler(error).showErrorToast()
    }
  }
  return <TextLink title={`Back to ${network.name}`} onPress={() => void leave()} />
}

export default NetworkWayBack
