import { useEffect, useState } from 'react'
import type { ShownRequest } from './RequestSendTx'

/** A page chooses when its request appears, so it could put one under a finger that is on its way down. */
const CONFIRMABLE_AFTER = 700

/** Whether this very request has been in the user's sight for a moment, and what begins that moment anew. */
export const useSight = (request: ShownRequest, isInSight: boolean) => {
  const [seen, setSeen] = useState<ShownRequest>()
  const [begun, setBegun] = useState(0)
  useEffect(() => {
    if (!isInSight) return
    const timer = setTimeout(() => setSeen(request), CONFIRMABLE_AFTER)
    return () => clearTimeout(timer)
  }, [request, isInSight, begun])

  const lookAgain = () => {
    setSeen(undefined)
    setBegun(count => count + 1)
  }
  return { hasBeenSeen: seen === request, lookAgain }
}

/** All that the user agrees to. The page's own name for the request is no part of it. */
const termsOf = ({ toAddress, amount, info = '', paymentInfos, askerNote, selectedPrivacy }: ShownRequest) =>
  JSON.stringify([toAddress, amount, info, paymentInfos, askerNote, selectedPrivacy?.tokenId])

/** What the user must be told once another request has taken the place of the one on show. */
export const useNewsOf = (request: ShownRequest, isSending: boolean): string => {
  const [last, setLast] = useState({ request, isFurther: false, isChanged: false })
  if (last.request !== request) {
    const isChanged = !isSending && (last.isChanged || termsOf(last.request) !== termsOf(request))
    setLast({ request, isFurther: last.isFurther || isSending, isChanged })
  }
  const news = [
    last.isFurther && 'This is a further payment: you have already confirmed one.',
    last.isChanged && 'The page has changed its request. Please check it again.',
  ]
  return news.filter(Boolean).join('\n')
}
