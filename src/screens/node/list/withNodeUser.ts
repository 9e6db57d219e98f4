/*
 * On mount this checks the storage space first, then either checks the token of the stored user or
 * signs a new one up. A failure at any of these steps ends the chain and reaches both a toast and
 * the shared `setErrorStorage`.
 */
import { useEffect, useState } from 'react'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { ExHandler } from '@/errors/ExHandler'
import { LocalStore } from '@/services/LocalStore'
import { useAppDispatch } from '@/utils/store/state'
import { checkSpaceSaveNode } from '../state/nodeChecks'
import { actionCheckAccessRefreshToken, actionSignUpNodeUser } from '../state/nodeUser'
import type { NodeStateProps } from './withNodeState'

const useNodeUser = ({ setErrorStorage }: Pick<NodeStateProps, 'setErrorStorage'>) => {
  const dispatch = useAppDispatch()
  const [loading, setLoading] = useState(false)

  useEffect(() => {
    const load = async () => {
      await checkSpaceSaveNode()
      // Returned from the async function, so a rejection still lands in the catch below; `loading`
      // stays false on this path.
      if (await LocalStore.getUserInfo()) return dispatch(actionCheckAccessRefreshToken())
      setLoading(true)
      // `finally` clears the flag on failure too, before the error moves on to that catch.
      await dispatch(actionSignUpNodeUser()).finally(() => setLoading(false))
    }
    load().catch(error => {
      new ExHandler(error).showErrorToast()
      setErrorStorage(error)
    })
  }, [dispatch, setErrorStorage])

  return { loading }
}

export type NodeUserProps = ReturnType<typeof useNodeUser>

/** Sees to this phone's account with the device vendor; `loading` while it is being made. */
export const withNodeUser = screenWrapper(useNodeUser)
