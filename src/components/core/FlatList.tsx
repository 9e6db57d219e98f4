import type { ComponentProps, Ref } from 'react'
import { FlatList as NativeList } from 'react-native'

export type FlatListProps<Item> = ComponentProps<typeof NativeList<Item>> & { ref?: Ref<NativeList<Item>> }

/** A list that draws only the rows near the screen. */
const FlatList = <Item,>(props: FlatListProps<Item>) => <NativeList keyboardShouldPersistTaps="handled" {...props} />

export default FlatList
