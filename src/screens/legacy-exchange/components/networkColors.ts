import { COLORS } from '@/theme/colors'
import { useColors } from '@/theme/useColors'

export const NETWORK_COLORS = { Quorlan: COLORS.black, Kyber: COLORS.green, Uniswap: COLORS.pink } as const

/** The colour of an exchange's name. Black turns white on the dark ground. */
export const useNetworkColor = (network?: string | null): string => {
  const { text1 } = useColors()
  const color = Object.entries(NETWORK_COLORS).find(([name]) => name === network)?.[1] ?? COLORS.lightGrey17
  return color === COLORS.black ? text1 : color
}
