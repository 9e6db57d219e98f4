/*
 * Lets the user pick the order of the market's coins from a short list that hangs under a button.
 * Pressing the button mounts a modal window; once its backdrop is laid out, both are measured and
 * the list is drawn at the place found. A choice closes the window, renames the button and is
 * reported through `onFilter`. The sorting itself is left to whoever receives that order.
 */
import { useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import ModalWindow from '@/components/core/ModalWindow'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { ArrowDownLine } from '@/components/icons/ArrowDown'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

export interface TokenOrder {
  filterField: string
  orderField: 'asc' | 'desc'
}

/** The order in which coins are listed until the user chooses another. */
export const GAINERS: TokenOrder = { filterField: 'change', orderField: 'desc' }

/**
 * The names serve as the menu's React keys too, so two entries may not share one. The array must
 * not be empty, as the first entry is the initial choice.
 */
const ORDERS: readonly (TokenOrder & { name: string })[] = [
  { name: 'Gainers', ...GAINERS },
  { name: 'Losers', filterField: 'change', orderField: 'asc' },
]

/**
 * Shared by button and list, so that the list lines up with the button's edges.
 */
const WIDTH = 110

const styles = StyleSheet.create({
  button: {
    width: WIDTH,
    height: 32,
    paddingHorizontal: 12,
    borderRadius: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  list: { position: 'absolute', width: WIDTH, borderRadius: 8, overflow: 'hidden' },
  item: { paddingHorizontal: 12, paddingVertical: 10 },
  text: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.small },
})

/**
 * Offsets inside the backdrop, not the screen. With the button at (250, 100), 32 high, and the
 * backdrop at (10, 20), `left` is 240 and `top` is 100 - 20 + 32 + 4 = 116.
 */
interface Place {
  left: number
  top: number
}

/** The chooser of the market's order. Its list hangs from the button, in a window above the screen. */
const MarketOrder = ({ onFilter }: { onFilter?: (order: TokenOrder) => void }) => {
  // Starts at the same order as `GAINERS`. `onFilter` isn't called for it, so the caller has to
  // begin with that order by itself.
  const [chosen, setChosen] = useState(ORDERS[0]!)
  const [isOpen, setOpen] = useState(false)
  // Undefined until the first measurement, which keeps the list from flashing in a corner. It
  // outlives closing: a reopened list starts at the last place and moves if the new layout
  // measures another.
  const [place, setPlace] = useState<Place>()
  const button = useRef<View>(null)
  // Exists only while the window is open, hence the `?.` in `hangList`. `collapsable={false}` on
  // both measured views keeps Android from flattening them away, which would leave nothing to
  // measure.
  const backdrop = useRef<View>(null)
  const { btnBG2, border4, text1 } = useColors()

  // In a browser the window's corner isn't the page's: the list's place counts from the backdrop.
  const hangList = () =>
    button.current?.measureInWindow((x, y, _width, height) =>
      backdrop.current?.measureInWindow((left, top) => setPlace({ left: x - left, top: y - top + height + 4 })),
    )

  // The order is handed on without its `name`, so the receiver gets a plain `TokenOrder`. Choosing
  // the current order again still calls `onFilter`.
  const choose = (order: (typeof ORDERS)[number]) => {
    setOpen(false)
    setChosen(order)
    onFilter?.({ filterField: order.filterField, orderField: order.orderField })
  }

  return (
    <>
      <View ref={button} collapsable={false}>
        <TouchableOpacity
          accessibilityLabel="Order"
          aria-expanded={isOpen}
          style={[styles.button, { backgroundColor: btnBG2 }]}
          onPress={() => setOpen(true)}
        >
          <Text style={styles.text}>{chosen.name}</Text>
          <ArrowDownLine />
        </TouchableOpacity>
      </View>
      {isOpen && (
        <ModalWindow aria-label="Order" transparent visible onRequestClose={() => setOpen(false)}>
          <View ref={backdrop} style={StyleSheet.absoluteFill} onLayout={hangList} collapsable={false}>
            <Pressable
              accessibilityRole="button"
              accessibilityLabel="Close"
              style={StyleSheet.absoluteFill}
              onPress={() => setOpen(false)}
            />
            {place && (
              <View accessibilityRole="menu" style={[styles.list, place, { backgroundColor: btnBG2 }]}>
                {ORDERS.map((order, i) => (
                  <TouchableOpacity
                    key={order.name}
                    accessibilityRole="menuitem"
                    style={[styles.item, i > 0 && { borderTopWidth: 1, borderTopColor: border4 }]}
                    onPress={() => choose(order)}
                  >
                    <Text style={[styles.text, { color: text1 }]}>{order.name}</Text>
                  </TouchableOpacity>
                ))}
              </View>
            )}
          </View>
        </ModalWindow>
      )}
    </>
  )
}

export default MarketOrder
