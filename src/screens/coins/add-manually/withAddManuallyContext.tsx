/*
 * Gives a screen and its picker one shared choice of coin type. The type starts from the route
 * parameter when that names a known type, and from then on changes only through the picker. The
 * wrapper owns the state and passes it down with its two handlers by context.
 */
import { createContext, useMemo, useState, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { useParam } from '@/utils/navigation/useNavigation'

/** In the order of the picker. */
export const TYPES = {
  ERC20: { label: 'ERC20', value: 'ERC20' },
  BEP2: { label: 'BEP2', value: 'BEP2' },
  BEP20: { label: 'BEP20', value: 'BEP20' },
} as const

/**
 * Derived from the table, so a new type there doesn't compile until `coinKinds` has an entry for
 * it.
 */
export type CoinType = keyof typeof TYPES

/**
 * Adds the parameter to the shared route types. This binds only the compiler; the value is still
 * checked when the screen opens.
 */
declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    AddManually: { type?: CoinType }
  }
}

interface TypeChoice {
  type: CoinType
  isShowChooseType: boolean
  toggleChooseType: () => void
  handlePressChooseType: (type: CoinType) => void
}

export const AddManuallyContext = createContext<TypeChoice>({
  type: 'ERC20',
  isShowChooseType: false,
  toggleChooseType: () => {},
  handlePressChooseType: () => {},
})

/** Holds the chosen type of coin, and whether its picker is open. */
export const withAddManuallyContext = <Props extends object>(Screen: ComponentType<Props>) => {
  const ScreenWithType = (props: Props) => {
    // Read into the state on the first render only; a later change of the parameter leaves the
    // chosen type alone.
    const asked = useParam('AddManually', 'type', 'ERC20')
    // A push message can name any text.
    const [type, setType] = useState<CoinType>(Object.hasOwn(TYPES, asked) ? asked : 'ERC20')
    const [isShowChooseType, setShowChooseType] = useState(false)
    const choice = useMemo<TypeChoice>(
      () => ({
        type,
        isShowChooseType,
        // Flips the value of the render it was made in, so `isShowChooseType` must stay among the
        // dependencies of the memo.
        toggleChooseType: () => setShowChooseType(!isShowChooseType),
        handlePressChooseType: chosen => {
          setType(chosen)
          setShowChooseType(false)
        },
      }),
      [type, isShowChooseType],
    )
    return (
      <AddManuallyContext value={choice}>
        <HocWrapper>
          <Screen {...props} />
        </HocWrapper>
      </AddManuallyContext>
    )
  }
  return ScreenWithType
}
