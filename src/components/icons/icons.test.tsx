/*
 * Checks how the icons behave as components: their size, their colours, and which props of a
 * caller get through. A table covers the drawn icons with one shared test, and separate tests
 * cover presses, styles, pictures and the contents of the catalogue. The helpers at the top read
 * from `screen`, which stands for the latest render, so a test that calls `show` twice must keep
 * earlier values itself.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentType, ReactElement } from 'react'
import { Image, StyleSheet, TouchableOpacity, View, type ImageStyle, type ViewStyle } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { appTheme } from '@/theme/palette'
import { ThemeContext } from '@/theme/useColors'
import * as icons from '.'
import { AddressBookFillIcon } from './AddressBookIcon'
import { ArrowDownLine } from './ArrowDown'
import { ArrowRight } from './ArrowRightGreyIcon'
import { ClearFillIcon } from './ClearIcon'
import { DeleteFillIcon } from './DeleteIcon'
import { VectorSettingColor } from './SettingIcon'

/**
 * Gives the icon a theme through the context, the dark one unless `dark` is false.
 */
const show = (icon: ReactElement, dark = true) => render(<ThemeContext value={appTheme(dark)}>{icon}</ThemeContext>)
/**
 * Throws unless exactly one Svg is on the screen, so it also proves that the icon is drawn and not
 * a picture.
 */
const surface = () => screen.UNSAFE_getByType(Svg).props
/**
 * Each fill once, in the order of first use. The expected lists depend on that order: the lowest
 * shape's colour comes first.
 */
const colours = () => [...new Set(screen.UNSAFE_getAllByType(Path).map(path => path.props.fill))]
const image = () => screen.UNSAFE_getByType(Image).props
/**
 * A side that no style sets comes back as undefined, which the retry test relies on.
 */
const imageSize = () => {
  const { width, height } = StyleSheet.flatten<ImageStyle>(image().style)
  return [width, height]
}

const BLUE = '#1A73E8'
const GREY = '#9C9C9C'
/**
 * One set of props for all rows, with values that differ from the defaults in the table, so that a
 * prop that gets through shows up.
 */
const given: Record<string, unknown> = { width: 60, height: 60, fill: 'red', size: 48 }

/** [icon, width, height, colours, what 60 x 60, a red fill and a size of 48 make of it] */
type Row = [string, number, number, string[], 'fixed' | 'scaled' | 'sized' | 'uncut']
/**
 * The last column names what wins: `fixed` ignores the given props, `scaled` follows width and
 * height, `sized` follows `size`, and `uncut` follows `size` with its view box as well. TradeIcon,
 * 80 by 80 and `sized`, must come out at 48 by 48. No kind takes the red fill.
 */
const rows: Row[] = [
  ['HomeIcon', 24, 24, ['#DDDDDD', GREY], 'fixed'],
  ['ShieldIcon', 24, 24, [GREY], 'sized'],
  ['TradeIcon', 80, 80, [BLUE, 'white'], 'sized'],
  ['LiquidityIcon', 24, 24, [GREY], 'fixed'],
  ['AssetsIcon', 24, 24, [GREY], 'fixed'],
  ['MarketIcon', 24, 24, [BLUE], 'sized'],
  ['MoreIcon', 24, 24, [GREY], 'fixed'],
  ['PrivacyAppsIcon', 24, 24, [GREY], 'sized'],
  ['NotificationIcon', 24, 24, ['black'], 'fixed'],
  ['CalendarClockIcon', 24, 24, ['#AAAAAA'], 'fixed'],
  ['AddGroupIcon', 24, 24, [BLUE], 'uncut'],
  ['SettingIcon', 20, 20, ['#000000'], 'fixed'],
  ['TradeIconSuccess', 40, 40, [BLUE], 'scaled'],
  ['CancelIcon', 40, 40, [GREY], 'scaled'],
  ['CircleBack', 24, 24, ['#FFFFFF'], 'scaled'],
  ['StarIcon', 17, 16, ['white'], 'fixed'],
  ['SearchIcon', 24, 24, ['white'], 'fixed'],
  ['CloseIcon', 24, 24, ['white'], 'uncut'],
  ['SwapIcon', 32, 32, ['#757575', 'white'], 'scaled'],
  ['LockIcon', 10, 12, ['#FFFFFF'], 'fixed'],
  ['StakeIcon', 26, 24, [BLUE], 'fixed'],
  ['ExplorerIcon', 28, 24, [BLUE], 'fixed'],
  ['KeyChainIcon', 23, 24, [BLUE], 'fixed'],
  ['ProvideIcon', 24, 24, [BLUE], 'scaled'],
  ['CommunityIcon', 32, 19, [BLUE], 'scaled'],
  ['SecurityIcon', 18, 18, ['#4C8BF5'], 'fixed'],
  ['CurrencyIcon', 18, 18, [BLUE], 'scaled'],
  ['SeparatorIcon', 24, 20, [BLUE], 'fixed'],
  ['PaperPlusIcon', 20, 20, ['#4C8BF5'], 'scaled'],
  ['IconDownload', 13, 20, [BLUE], 'fixed'],
  ['PancakeIcon2', 50, 50, ['#EDF0F4', '#633001', '#D1884F'], 'sized'],
  ['AddCoinIcon', 28, 20, ['white'], 'scaled'],
]

// Renders twice, first bare for the defaults, then with `given`. The view box is read in between,
// as `surface()` answers for the second render afterwards. An unchanged view box means that the
// drawing is scaled to the new size; for `uncut` the box grows along with it.
test.each(rows)('%s is %d by %d and takes only the props that it should', (name, width, height, fills, kind) => {
  const Icon = icons[name as keyof typeof icons] as unknown as ComponentType<Record<string, unknown>>
  show(<Icon />)
  expect(surface()).toMatchObject({ width, height })
  expect(colours()).toEqual(fills)
  const { viewBox } = surface()

  show(<Icon {...given} />)
  const size = { fixed: [width, height], scaled: [60, 60], sized: [48, 48], uncut: [48, 48] }[kind]
  expect([surface().width, surface().height]).toEqual(size)
  expect(surface().viewBox).toBe(kind === 'uncut' ? '0 0 48 48' : viewBox)
  expect(colours()).toEqual(fills)
})

// The count must be changed along with the exports. The second check keeps the companions
// reachable only through their own modules, and the last one catches an export that resolves to
// undefined.
test('the catalogue has its hundred icons and none of the pictures beside them', () => {
  expect(Object.keys(icons)).toHaveLength(100)
  const companions = [AddressBookFillIcon, ArrowDownLine, ArrowRight, ClearFillIcon, DeleteFillIcon, VectorSettingColor]
  const catalogue: unknown[] = Object.values(icons)
  expect(companions.filter(companion => catalogue.includes(companion))).toEqual([])
  expect(catalogue.filter(icon => icon === undefined)).toEqual([])
})

// The press is fired on the Svg and has to travel up to the outer button, which works only if the
// icon puts no handler of its own in between.
test('an icon button without a handler leaves the tap to the button around it', () => {
  const onPress = jest.fn()
  show(
    <TouchableOpacity onPress={onPress}>
      <icons.NotificationIcon />
    </TouchableOpacity>,
  )
  fireEvent.press(screen.UNSAFE_getByType(Svg))
  expect(onPress).toHaveBeenCalledTimes(1)

  const own = jest.fn()
  show(<icons.ChatIcon onPress={own} />)
  fireEvent.press(screen.UNSAFE_getByType(Svg))
  // One call with an empty argument list: the press event must not be handed on to the handler.
  expect(own.mock.calls).toEqual([[]])
})

// Uses the light theme, where the border is black. The given width wins over the default while the
// red border does not, and the unticked box has no children.
test('the check box keeps its border colour whatever the style says', () => {
  show(<icons.CheckBoxIcon style={{ width: 30, borderColor: 'red' }} />, false)
  expect(screen.toJSON()).toMatchObject({ children: null })
  const box = screen.root.props as { style: ViewStyle }
  expect(StyleSheet.flatten(box.style)).toMatchObject({ width: 30, height: 20, borderColor: '#000000' })
  show(<icons.CheckBoxIcon active />)
  expect(colours()).toEqual([BLUE])
})

// `mark` returns the flattened styles of the Views from the outside in, so the first is the ring
// and the second the dot. Comparing the whole dot style shows that nothing but the background
// changes when it is not selected.
test('the radio mark changes colour, not size, and gives its other props to the ring', () => {
  const mark = (selected: boolean) => {
    show(<icons.RatioIcon selected={selected} style={{ marginRight: 7 }} />)
    return screen.UNSAFE_getAllByType(View).map(view => StyleSheet.flatten(view.props.style))
  }
  const [ring, dot] = mark(true)
  expect(ring).toMatchObject({ width: 16, marginRight: 7 })
  expect(dot).toMatchObject({ width: 10, backgroundColor: BLUE })
  expect(mark(false)[1]).toEqual({ ...dot, backgroundColor: 'transparent' })
})

// The position is matched by exact case: `up` counts as unknown and gets no rotation, just like a
// missing position.
test.each([
  ['UP', '180deg'],
  ['LEFT', '90deg'],
  ['RIGHT', '-90deg'],
  ['up', '0deg'],
  [undefined, '0deg'],
])('the filled arrowhead points %s', (position, rotate) => {
  show(<icons.ArrowFillIcon position={position} />)
  expect(screen.root.props.style).toEqual({ transform: [{ rotate }] })
})

// Covers three ways to treat a source: DeleteIcon ignores it, PancakeIcon takes it, and
// AccountIcon falls back to a picture of its own on null. The three icons in the loop pass null
// through and show no picture.
test('a caller can resize a shipped picture, but replace it only where the icon offers that', () => {
  const other = { uri: 'https://example.org/other.png' }
  show(<icons.DeleteIcon source={other} style={{ width: 30 }} />)
  expect(image().source).not.toEqual(other)
  // Only the width was given, so 18 is the icon's own height.
  expect(imageSize()).toEqual([30, 18])

  show(<icons.PancakeIcon source={other} />)
  expect(image().source).toEqual(other)
  show(<icons.AccountIcon source={null} />)
  expect(image().source).toBeTruthy()
  for (const none of [
    <icons.ClockIcon source={null} />,
    <icons.QuestionIcon icon={null} />,
    <icons.TokenVerifiedIcon sourceIcon={null} />,
  ]) {
    show(none)
    expect(image().source).toBeUndefined()
  }
})

// With `styledIcon` alone the width of 56 remains and the height becomes 20. Once `style` is
// given, the defaults and `styledIcon` both drop out, which leaves the height undefined.
test('a style replaces the whole look of the retry picture, the icon style only adds to it', () => {
  show(<icons.RetryIcon styledIcon={{ height: 20 }} />)
  expect(imageSize()).toEqual([56, 20])
  show(<icons.RetryIcon style={{ width: 12 }} styledIcon={{ height: 20 }} />)
  expect(imageSize()).toEqual([12, undefined])
})

// Counts the root's children, so a text element left empty would fail the first half as well.
test('an empty list shows no text without a message', () => {
  show(<icons.EmptyBookIcon />)
  expect(screen.root.children).toHaveLength(1)
  show(<icons.EmptyBookIcon message="No coins yet" />)
  expect(screen.getByText('No coins yet')).toBeTruthy()
})
