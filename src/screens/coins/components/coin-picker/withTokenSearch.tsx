import uniqBy from 'lodash/uniqBy'
import { useMemo, useState, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { useParam } from '@/utils/navigation/useNavigation'

/** What the picker reads of the caller's records. */
export interface PickerToken {
  id: string
  name?: string
  symbol?: string
  displaySymbol?: string
  verified?: boolean
  isVerified?: boolean
  /** The coin's id on the chain, where `id` is another. */
  tokenID?: string
  contractId?: string
}

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    TokenSelectScreen: {
      tokens?: readonly PickerToken[]
      placeholder?: string
      /** Gets one of `tokens`, so it may take the opener's own kind of record. */
      onSelectToken?: (token: never) => void
      /** The field of a coin whose value stands at the right of its row. */
      rightField?: string
    }
  }
}

/** What a wrapped screen gets. */
export interface TokenSearchProps {
  tokens: readonly PickerToken[]
  onSearch: (text: string) => void
}

export const matchesSearch = ({ id, name, symbol, tokenID = id, contractId }: PickerToken, text: string): boolean => {
  const key = text.trim().toLowerCase()
  return [name, symbol, tokenID, contractId].some(field => (field ?? '').toLowerCase().includes(key))
}

const search = (tokens: readonly PickerToken[], text: string) =>
  text ? uniqBy(tokens, 'id').filter(token => matchesSearch(token, text)) : tokens

/** Gives a picker the coins of its parameter `tokens`, narrowed to what was typed. */
export const withTokenSearch = <Props extends TokenSearchProps>(Screen: ComponentType<Props>) => {
  const ScreenWithSearch = (props: Omit<Props, keyof TokenSearchProps>) => {
    const offered: unknown = useParam('TokenSelectScreen', 'tokens')
    const [text, onSearch] = useState('')
    const tokens = useMemo(() => search(Array.isArray(offered) ? offered : [], text), [offered, text])
    return (
      <HocWrapper>
        <Screen {...(props as unknown as Props)} tokens={tokens} onSearch={onSearch} />
      </HocWrapper>
    )
  }
  return ScreenWithSearch
}
