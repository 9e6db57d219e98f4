import { useCallback, useEffect, useState } from 'react'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { getSDXState } from '@/screens/node/api/deviceNetworkApi'
import { loadPairData, type ExchangeState } from '../state/trade/pairData'
import type { PairData } from '../state/trade/tradeTypes'

const NO_POOLS: PairData = { pairs: [], tokens: [], pairTokens: [], shares: [], erc20Tokens: [] }

/** The exchange's pools, for this screen alone and without an account. A failed load leaves those of the last one. */
export const withHistoryPoolData = screenWrapper(() => {
  const [pools, setPools] = useState(NO_POOLS)
  const [loading, setLoading] = useState(false)

  const onLoadPairs = useCallback(async () => {
    setLoading(true)
    const loaded = await loadPairData(getSDXState<ExchangeState>)
    if (loaded) setPools(loaded)
    setLoading(false)
  }, [])

  useEffect(() => void onLoadPairs(), [onLoadPairs])

  return { ...pools, loading, onLoadPairs }
})
