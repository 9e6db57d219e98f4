import type { ReactElement } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import FlatList, { type FlatListProps } from '@/components/core/FlatList'

export interface TokenSection<Token> {
  data: readonly Token[]
  visible: boolean
  styledListToken?: StyleProp<ViewStyle>
}

export const keyOfToken = ({ tokenId }: { tokenId?: string }) => tokenId ?? ''

interface ListTokenProps<Token> extends TokenSection<Token>, Omit<FlatListProps<Token>, 'data' | 'renderItem'> {
  renderItem: (row: { item: Token }) => ReactElement | null
}

/** Few screens of rows ahead: enough for a fast flick, and little to draw for each one. */
export const rowWindow = { initialNumToRender: 12, windowSize: 9 } as const

/** A scrolling list of coins, of which only those near the screen are drawn. */
const ListToken = <Token extends { tokenId?: string }>({
  data,
  visible,
  styledListToken,
  ...rest
}: ListTokenProps<Token>) =>
  visible && data.length > 0 ? (
    <FlatList
      keyExtractor={keyOfToken}
      showsVerticalScrollIndicator={false}
      {...rowWindow}
      {...rest}
      data={data as Token[]}
      style={styledListToken}
    />
  ) : null

export default ListToken
