/*
 * Lists coins handed over through the route's parameters and gives the chosen one back to the
 * opener. The wrapper withTokenSearch supplies the coins to show and the function that takes the
 * search text, so the list here follows whatever that wrapper passes down. The remaining
 * parameters set the hint in the search box, an extra field on the right of each row and the
 * callback. A tap runs the callback first and then leaves the screen.
 */
import { StyleSheet } from 'react-native'
import CircleBackButton from '@/components/buttons/CircleBackButton'
import FlatList from '@/components/core/FlatList'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import View from '@/components/core/View'
import EmptyBookIcon from '@/components/icons/EmptyBookIcon'
import BaseTextInput from '@/components/inputs/BaseTextInput'
import { withLayout_2 } from '@/components/layout/withLayout'
import { rowWindow } from '@/components/token/ListToken'
import { useColors } from '@/theme/useColors'
import { useFirstChoice } from '@/utils/navigation/useFirstChoice'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import TokenSelectItem from '../components/coin-picker/TokenSelectItem'
import { tokenSelectStyles } from '../components/coin-picker/tokenSelectStyles'
import { withTokenSearch, type PickerToken, type TokenSearchProps } from '../components/coin-picker/withTokenSearch'

/**
 * The text on the right may take up to 45 percent of the line, which leaves the rest to the coin's
 * name.
 */
const styles = StyleSheet.create({
  search: { alignItems: 'center', paddingHorizontal: 24, paddingTop: 16 },
  line: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    paddingVertical: 16,
    borderBottomWidth: 1,
  },
  right: { maxWidth: '45%', marginRight: 24, textAlign: 'right' },
})

/**
 * The field's name comes from the opener as a plain string, so the coin may not have it, or may
 * hold something there that can't be drawn.
 */
const fieldOf = (token: PickerToken, field: string) => {
  const value: unknown = token[field as keyof PickerToken]
  // The type is tested rather than the truth of the value, so a balance of 0 is shown as 0. An
  // object, a boolean or undefined becomes an empty text; an object inside Text would make React
  // throw.
  return typeof value === 'string' || typeof value === 'number' ? value : ''
}

/** Lets the user choose among the coins that the opener hands over. */
const TokenSelectScreen = ({ tokens, onSearch }: TokenSearchProps) => {
  // Used only after a choice; the back button in the search line is a component of its own.
  const { goBack } = useNavigation()
  const { border4 } = useColors()
  const placeholder = useParam('TokenSelectScreen', 'placeholder', 'Placeholder')
  const onSelectToken = useParam('TokenSelectScreen', 'onSelectToken')
  // Without this parameter the right column is left out altogether, rather than drawn empty.
  const rightField = useParam('TokenSelectScreen', 'rightField')

  // Gets the coin object as it stands in the list, not just its id, and passes that on.
  const choose = useFirstChoice((token: PickerToken) => {
    // Route parameters are not checked when the screen is opened, so the callback may be missing;
    // the tap then merely closes the picker.
    if (typeof onSelectToken === 'function') onSelectToken(token as never)
    goBack()
  })

  return (
    <>
      <View style={[tokenSelectStyles.row, styles.search]}>
        <CircleBackButton />
        <BaseTextInput placeholder={placeholder} onChangeText={onSearch} style={tokenSelectStyles.input} />
      </View>
      <View fullFlex borderTop>
        <FlatList
          {...rowWindow}
          data={tokens}
          // The caller's list may name an id twice.
          keyExtractor={({ id }, index) => `${id} ${index}`}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[tokenSelectStyles.container, !tokens.length && { flexGrow: 1 }]}
          ListEmptyComponent={<EmptyBookIcon message="No results found." />}
          renderItem={({ item }) => (
            <TouchableOpacity style={[styles.line, { borderBottomColor: border4 }]} onPress={() => choose(item)}>
              <TokenSelectItem
                id={item.id}
                name={item.name ?? ''}
                symbol={item.symbol || item.displaySymbol || ''}
                verified={item.verified || item.isVerified}
              />
              {!!rightField && (
                <Text numberOfLines={2} style={[tokenSelectStyles.tokenName, styles.right]}>
                  {fieldOf(item, rightField)}
                </Text>
              )}
            </TouchableOpacity>
          )}
        />
      </View>
    </>
  )
}

/**
 * The search has to be the outer wrapper: its tokens and onSearch reach the screen as props
 * through the layout.
 */
export default withTokenSearch<TokenSearchProps>(withLayout_2(TokenSelectScreen))
