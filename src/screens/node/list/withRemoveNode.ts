/*
 * Holds the device that the user wants to remove until he confirms or cancels. The device in state
 * is at once the question's subject and the sign that one is open.
 */
import { useState } from 'react'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { ExHandler } from '@/errors/ExHandler'
import type { Device } from '@/services/node/Device'
import { useAppDispatch } from '@/utils/store/state'
import { actionRemoveNode } from '../state/nodeListActions'

const useRemoveNode = () => {
  const dispatch = useAppDispatch()
  const [removingDevice, setRemovingDevice] = useState<Device>()

  const handleConfirmRemoveDevice = async () => {
    try {
      if (removingDevice) await dispatch(actionRemoveNode(removingDevice))
      // Reached only after the removal succeeded. When it throws, the device stays chosen, so the
      // user can confirm again or cancel.
      setRemovingDevice(undefined)
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
  }

  return {
    removingDevice,
    handlePressRemoveDevice: setRemovingDevice as (device: Device) => void,
    handleConfirmRemoveDevice,
    handleCancelRemoveDevice: () => setRemovingDevice(undefined),
  }
}

export type RemoveNodeProps = ReturnType<typeof useRemoveNode>

export const withRemoveNode = screenWrapper(useRemoveNode)
