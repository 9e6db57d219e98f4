import { useState } from 'react'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { LocalStore } from '@/services/LocalStore'
import { useFocus } from '@/utils/navigation/useNavigation'
import { readNodes } from '../state/nodeListStore'
import type { NodeStateProps } from './withNodeState'

const useNodeWelcome = ({ listDevice, setErrorStorage }: Pick<NodeStateProps, 'listDevice' | 'setErrorStorage'>) => {
  const [showWelcome, setShowWelcome] = useState(false)
  const [beganEmpty] = useState(!listDevice.length)

  useFocus(() => {
    Promise.all([LocalStore.getNodeCleared(), readNodes()]).then(([wasWelcomed, [first]]) => {
      if (!wasWelcomed && beganEmpty && first?.IsShadeNode && !first.IsLinked) setShowWelcome(true)
    }, setErrorStorage)
  })

  // A mark that can't be stored must not keep the user from his nodes.
  const onClearNetworkNextTime = async () => {
    await LocalStore.setNodeCleared('1').catch(setErrorStorage)
    setShowWelcome(false)
  }

  return { showWelcome, onClearNetworkNextTime }
}

export type NodeWelcomeProps = ReturnType<typeof useNodeWelcome>

/** Greets, once, the owner of a first device that was set up on this phone. */
export const withNodeWelcome = screenWrapper(useNodeWelcome)
