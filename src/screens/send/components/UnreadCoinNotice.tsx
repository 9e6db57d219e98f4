import Notice from '@/components/common/Notice'
import { loadMissingLists } from '@/screens/coins/state/tokenActions'
import { listsRead } from '@/screens/coins/state/tokenSelectors'
import { inBackground } from '@/utils/async/inBackground'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'

/** Says why a coin whose record is missing can't be sent, and loads the lists again. The form then works as it is. */
const UnreadCoinNotice = () => {
  const dispatch = useAppDispatch()
  const isLoading = useAppSelector(state => listsRead(state) === 'loading')
  if (isLoading) return <Notice text="Loading this coin’s details …" />
  return (
    <Notice
      text="This coin’s details could not be loaded. You can send it once they are here."
      onRetry={() => inBackground(dispatch(loadMissingLists()))}
    />
  )
}

export default UnreadCoinNotice
