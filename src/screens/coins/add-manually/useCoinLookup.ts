import { useEffect, useState } from 'react'
import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'
import { ExHandler } from '@/errors/ExHandler'
import type { CoinKind, FoundCoin } from './coinKinds'

const PAUSE = 1000

interface Lookup {
  key: string
  data?: FoundCoin
  isSearching: boolean
}

/** Looks the key up once the typing pauses. An answer for an earlier key is dropped, a failure too. */
export const useCoinLookup = (kind: CoinKind, key: string) => {
  const [lookup, setLookup] = useState<Lookup>({ key: '', isSearching: false })

  useEffect(() => {
    let isWanted = true
    const handleSearch = async () => {
      setLookup({ key, isSearching: !!key })
      if (!key) return
      try {
        const data = await kind.detect(key)
        if (!data) throw new CustomError(ErrorCode.addBep2Token_not_found)
        if (isWanted) setLookup({ key, data, isSearching: false })
      } catch (error) {
        if (!isWanted) return
        new ExHandler(error, kind.searchFailed).showErrorToast()
        setLookup({ key, isSearching: false })
      }
    }
    const timer = setTimeout(() => void handleSearch(), PAUSE)
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
  }, [kind, key])

  return {
    data: lookup.data,
    isSearching: lookup.isSearching,
    /** The coin on screen was found for another text than the field now holds. */
    isOutdated: lookup.key !== key,
    /** Takes that coin off the screen; one that was found since then stays. */
    forget: (coin: FoundCoin) => setLookup(last => (last.data === coin ? { ...last, data: undefined } : last)),
  }
}
