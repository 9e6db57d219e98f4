import { useEffect, useState } from 'react'
import type { ShownRequest } from './RequestSendTx'

/** A page chooses when its request appears, so it could put one under a finger that is on its way down. */
const CONFIRMABLE_AFTER = 700

/** All that the user agrees to. The page's own name for the request is no part of it. */
const termsOf = ({ toAddress, amount, info = '', paymentInfos, askerNote, selectedPrivacy: coin }: ShownRequest) =>
  JSON.stringify([toAddress, amount, info, paymentInfos, askerNote, coin?.tokenId, coin?.isUnread])

/** A request's terms, and what the user must be told once it has taken the place of another. */
export const useTerms = (request: ShownRequest, isSending: boolean) => {
  const [last, setLast] = useState({ request, terms: termsOf(request), news: '' })
  if (last.request !== request) {
    const terms = termsOf(request)
    const isSame = terms === last.terms
    const news = isSending
      ? 'This is a further payment: you have already confirmed one.'
      : isSame
        ? last.news
        : 'The page has changed its request. Please check it again.'
    setLast({ request, terms, news })
  }

  return last
}

/**
 * Whether these very terms have been in the user's sight for a moment, and what begins that moment anew. To be asked
 * inside the window, which on iOS may open late.
 */
export const useSight = (terms: string, isInSight: boolean) => {
  const [seen, setSeen] = useState<string>()
  const [looks, setLooks] = useState(0)
  useEffect(() => {
    if (!isInSight) return
    const timer = setTimeout(() => setSeen(terms), CONFIRMABLE_AFTER)
    return () => {
      clearTimeout(timer)
      setSeen(undefined)
    }
  }, [terms, isInSight, looks])

  return { hasBeenSeen: seen === terms, lookAgain: () => setLooks(count => count + 1) }
}
