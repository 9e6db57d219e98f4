import { memo, type ReactNode } from 'react'
import { View } from 'react-native'
import type { TokenSection } from './ListToken'

interface ListViewProps<Token> extends Omit<TokenSection<Token>, 'data'> {
  data?: readonly Token[]
  /** Gives the element its key. */
  renderItem: (item: Token, index: number) => ReactNode
}

/** All coins at once, for a short list inside another scroll view. Long ones are for `ListToken`. */
const ListView = <Token,>({ data = [], visible, styledListToken, renderItem }: ListViewProps<Token>) =>
  visible && data.length > 0 ? <View style={styledListToken}>{data.map(renderItem)}</View> : null

export default memo(ListView) as typeof ListView
