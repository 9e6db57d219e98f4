/*
 * Centres a book drawing in the space it fills, with the message below it unless that is empty or
 * undefined.
 */
import { StyleSheet, View } from 'react-native'
import Text3 from '@/components/core/Text3'
import { FONT } from '@/theme/font'
import { book } from './drawings/results'
import { Picture } from './Picture'

/** What a list shows in place of its rows when it has none. */
const EmptyBookIcon = ({ message }: { message?: string }) => (
  <View style={styled.container}>
    <Picture drawing={book} />
    {message ? <Text3 style={styled.message}>{message}</Text3> : null}
  </View>
)

/**
 * The line height is the font size plus 9, so the two change together. `fontWeight` follows the
 * spread to replace any weight the shared font style sets.
 */
export const styled = StyleSheet.create({
  container: { flex: 1, justifyContent: 'center', alignItems: 'center' },
  message: {
    ...FONT.STYLE.medium,
    fontWeight: '400',
    fontSize: FONT.SIZE.regular,
    lineHeight: FONT.SIZE.regular + 9,
    textAlign: 'center',
    maxWidth: '80%',
    marginTop: 25,
  },
})

export default EmptyBookIcon
