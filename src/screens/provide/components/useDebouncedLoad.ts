import debounce from 'lodash/debounce'
import { useEffect, useRef, useState } from 'react'
import { ExHandler } from '@/errors/ExHandler'

/** Whether the load may still show what it got: no newer one has begun, and its account is still the chosen one. */
export type IsWanted = () => boolean

const DEBOUNCE = 200

/**
 * A screen's load for the account with that address. `load` starts at once; `loadSoon` waits 200 ms, and of several
 * calls the last wins. Only the newest load clears `loading` or shows its failure.
 */
export const useDebouncedLoad = <Request>(
  address: string,
  failureText: string,
  work: (request: Request, isWanted: IsWanted) => Promise<void>,
) => {
  const [loading, setLoading] = useState(false)
  const [hasFailed, setFailed] = useState(false)
  const latest = useRef({ address, work })
  useEffect(() => {
    latest.current = { address, work }
  })

  const [{ stop, ...loads }] = useState(() => {
    let newest = 0
    const run = async (request: Request) => {
      const own = ++newest
      const asked = latest.current
      const isWanted = () => own === newest && asked.address === latest.current.address
      setLoading(true)
      setFailed(false)
      try {
        if (asked.address) await asked.work(request, isWanted)
      } catch (error) {
        if (!isWanted()) return
        setFailed(true)
        new ExHandler(error, failureText).showErrorToast()
      } finally {
        if (own === newest) setLoading(false)
      }
    }
    const loadSoon = debounce((request: Request) => void run(request), DEBOUNCE)
    return {
      load: (request: Request) => {
        loadSoon.cancel()
        void run(request)
      },
      loadSoon: (request: Request) => {
        setFailed(false)
        loadSoon(request)
      },
      stop: () => {
        loadSoon.cancel()
        newest++
      },
    }
  })
  useEffect(() => stop, [stop])

  return { loading, hasFailed, ...loads }
}
