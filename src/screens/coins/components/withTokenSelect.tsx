import orderBy from 'lodash/orderBy'
import uniqBy from 'lodash/uniqBy'
import { useCallback, useEffect, useMemo, type ComponentType } from 'react'
import { useStore } from 'react-redux'
import HocWrapper from '@/components/core/HocWrapper'
import { CONSTANT_APP } from '@/constants/app'
import { COINS } from '@/constants/coins'
import { useFeatureConfig } from '@/screens/shell/components/feature-switches/useFeatureConfig'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector, type RootState } from '@/utils/store/state'
import type { ShadeTokenModel } from '../models/ShadeTokenModel'
import { getPrivacyDataByTokenID, selectedPrivacy } from '../state/coinLookup'
import { setSelectedPrivacy } from '../state/selectedPrivacySlice'
import { internalTokens, shadeTokens } from '../state/tokenSelectors'

/** What a wrapped screen gets. */
export interface TokenSelectProps {
  /** The coin service's coins, each once, the popular ones first. */
  allTokens: readonly ShadeTokenModel[]
  /** False for a coin whose kind of shielding the server has switched off; the user is told why. */
  isTokenSelectable: (tokenId?: string) => boolean
}

const { SHIELD_DECENTRALIZED, SHIELD_CENTRALIZED } = CONSTANT_APP.DISABLED

/** The later an id stands in this list, the earlier its coin is shown. */
const popularIds: readonly (string | undefined)[] = COINS.POPULAR_COIN_IDS

const popularFirst = (tokens: readonly ShadeTokenModel[]) =>
  uniqBy(
    orderBy(tokens, ({ tokenId }) => popularIds.indexOf(tokenId), 'desc'),
    'tokenId',
  )

const allow = () => true

/** Gives a screen the coins that can cross to and from other chains, and keeps one of them selected. */
export const withTokenSelect = <Props extends TokenSelectProps>(Screen: ComponentType<Props>) => {
  const ScreenWithTokenSelect = (props: Omit<Props, keyof TokenSelectProps>) => {
    const store = useStore<RootState>()
    const tokens = useAppSelector(shadeTokens)
    const mintedTokens = useAppSelector(internalTokens)
    const allTokens = useMemo(() => popularFirst(tokens), [tokens])
    const [allowDecentralized] = useFeatureConfig(SHIELD_DECENTRALIZED, allow)
    const [allowCentralized] = useFeatureConfig(SHIELD_CENTRALIZED, allow)
    const { isFocused } = useNavigation()

    useEffect(() => {
      const firstId = allTokens[0]?.tokenId
      // From under another screen this would swap the coin that the user is looking at, or is about to send.
      if (!firstId || !isFocused() || selectedPrivacy(store.getState()).isShadeToken) return
      store.dispatch(setSelectedPrivacy(firstId))
    }, [store, isFocused, allTokens, mintedTokens])

    const isTokenSelectable = useCallback(
      (tokenId?: string) => {
        if (!tokenId) return false
        const { isDecentralized, isCentralized } = getPrivacyDataByTokenID(store.getState())(tokenId)
        if (isDecentralized) return !!allowDecentralized()
        return !isCentralized || !!allowCentralized()
      },
      [store, allowDecentralized, allowCentralized],
    )

    return (
      <HocWrapper>
        <Screen {...(props as unknown as Props)} allTokens={allTokens} isTokenSelectable={isTokenSelectable} />
      </HocWrapper>
    )
  }
  return ScreenWithTokenSelect
}
