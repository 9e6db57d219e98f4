import { useState } from 'react'
import Notice from '@/components/common/Notice'
import { QIV } from '@/constants/coins'
import { balanceRead } from '@/screens/coins/state/balanceReads'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { updateBalances } from '@/screens/coins/state/loadBalance'
import { loadMissingLists } from '@/screens/coins/state/tokenActions'
import { listsRead } from '@/screens/coins/state/tokenSelectors'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { symbolOf } from '../models/amounts'
import { addressKindSelector } from '../state/sendForm'

/**
 * Says why a coin can't be sent while its record, its balance or that of QIV, which pays the fee, wasn't read, and loads
 * what is missing. The form stays open meanwhile, and then works as it is. QIV needs its record only to leave the chain.
 */
const UnreadCoinNotice = ({ coin }: { coin: MaybeCoin }) => {
  const { tokenId = '' } = coin
  const dispatch = useAppDispatch()
  const [isRetrying, setRetrying] = useState(false)
  const ownRead = useAppSelector(state => balanceRead(state, tokenId))
  const feeRead = useAppSelector(state => balanceRead(state, QIV.id))
  const recordRead = useAppSelector(state =>
    coin.isUnread || addressKindSelector(state).isUnclear ? listsRead(state) : 'read',
  )
  const reads = [ownRead, feeRead, recordRead]
  if (reads.every(read => read === 'read')) return null

  const balance = `${ownRead === 'read' ? QIV.symbol : symbolOf(coin)} balance`
  if (isRetrying || reads.includes('loading'))
    return <Notice text={recordRead !== 'read' ? 'Loading this coin’s details …' : `Loading your ${balance} …`} />

  const retry = async () => {
    setRetrying(true)
    await Promise.allSettled([dispatch(loadMissingLists()), dispatch(updateBalances([...new Set([tokenId, QIV.id])]))])
    setRetrying(false)
  }
  return (
    <Notice
      text={
        recordRead !== 'read'
          ? 'This coin’s details could not be loaded. You can send it once they are here.'
          : `Your ${balance} could not be loaded. You can send this coin once it is here.`
      }
      onRetry={() => void retry()}
    />
  )
}

export default UnreadCoinNotice
