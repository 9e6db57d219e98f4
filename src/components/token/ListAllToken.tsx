/*
 * Flattens two sections of coins and the check box between them into the rows of a single
 * virtualized list. A section that isn't visible adds no rows, while the check box is there in
 * either case, so the user can bring the unverified coins back. The caller draws the coins through
 * its own row function and owns the flag that the check box shows; this component only reports the
 * press.
 */
import { memo, useEffect, useMemo, useRef, type ReactElement } from 'react'
import { StyleSheet, View, type FlatList as NativeList, type StyleProp, type ViewStyle } from 'react-native'
import BtnChecked from '@/components/buttons/BtnChecked'
import FlatList, { type FlatListProps } from '@/components/core/FlatList'
import Text from '@/components/core/Text'
import { FONT } from '@/theme/font'
import { globalStyles } from '@/theme/globalStyles'
import { useColors } from '@/theme/useColors'
import { keyOfToken, rowWindow, type TokenSection } from './ListToken'

interface UnverifiedToggleProps {
  toggleUnVerified: boolean
  onToggleUnVerifiedTokens: () => void
  styledCheckBox?: StyleProp<ViewStyle>
}

interface ListAllTokenProps<Token> extends UnverifiedToggleProps {
  /** Verified coins, unverified coins. Further sections are not drawn here. */
  tokensFactories: readonly TokenSection<Token>[]
  renderItem: (row: { item: Token }) => ReactElement | null
  styledContainer?: StyleProp<ViewStyle>
  refreshControl?: FlatListProps<Token>['refreshControl']
  header?: ReactElement
}

const styles = StyleSheet.create({
  list: { flex: 1, paddingTop: 24 },
  toggle: { marginTop: 32, paddingHorizontal: 24 },
  lastRow: { marginBottom: 50 },
  label: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular, marginLeft: 8 },
})

/**
 * While the unverified coins are hidden the check box is the last row, so it takes the bottom
 * margin that keeps it off the screen's edge.
 */
const UnverifiedToggle = ({ toggleUnVerified, onToggleUnVerifiedTokens, styledCheckBox }: UnverifiedToggleProps) => (
  <BtnChecked
    checked={toggleUnVerified}
    onPress={onToggleUnVerifiedTokens}
    btnStyle={[styles.toggle, !toggleUnVerified && styles.lastRow, styledCheckBox]}
    hook={<Text style={styles.label}>Show unverified coins</Text>}
  />
)

/**
 * Has no token field, which is how the row renderer tells it from a coin.
 */
const TOGGLE = { key: 'toggle' } as const

/**
 * Kept outside the component so that a missing section is the same object on each render and the
 * memoized rows stay valid.
 */
const NO_SECTION: TokenSection<never> = { data: [], visible: false }

/**
 * The verified coins, the check box, the unverified ones. All of it is one list: two of them in a scroll view would
 * draw all of their rows.
 */
const ListAllToken = <Token extends { tokenId?: string }>({
  tokensFactories: [verified = NO_SECTION, unverified = NO_SECTION],
  toggleUnVerified,
  onToggleUnVerifiedTokens,
  renderItem,
  styledContainer,
  styledCheckBox,
  refreshControl,
  header,
}: ListAllTokenProps<Token>) => {
  const { background1 } = useColors()
  const rows = useMemo(() => {
    // The section's style goes to its first row alone, since the rows have no common container to
    // carry it.
    const rowsOf = ({ data, visible, styledListToken }: TokenSection<Token>) =>
      visible ? data.map((token, i) => ({ key: keyOfToken(token), token, style: i === 0 && styledListToken })) : []
    // With two verified and three unverified coins, both visible, this gives six rows with the
    // check box at index 2; with the unverified ones hidden it gives three.
    return [...rowsOf(verified), TOGGLE, ...rowsOf(unverified)]
  }, [verified, unverified])

  // A search changes how many coins there are: its first match must not lie above the screen.
  const list = useRef<NativeList<(typeof rows)[number]>>(null)
  // Depends on the count of verified coins only, so flipping the check box leaves the scroll
  // position alone.
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [verified.data.length])

  return (
    <FlatList
      ref={list}
      {...rowWindow}
      data={rows}
      refreshControl={refreshControl}
      ListHeaderComponent={header}
      keyExtractor={({ key }) => key}
      automaticallyAdjustKeyboardInsets
      showsVerticalScrollIndicator={false}
      style={[styles.list, { backgroundColor: background1 }, globalStyles.defaultBorderSection, styledContainer]}
      extraData={toggleUnVerified}
      renderItem={({ item }) =>
        'token' in item ? (
          <View style={item.style}>{renderItem({ item: item.token })}</View>
        ) : (
          <UnverifiedToggle {...{ toggleUnVerified, onToggleUnVerifiedTokens, styledCheckBox }} />
        )
      }
    />
  )
}

/**
 * The cast gives back the type parameter, which memo drops from a generic component.
 */
export default memo(ListAllToken) as typeof ListAllToken
