/** The bounds and fees of an unshield through the portal. */
export interface PortalData {
  /** In whole coins. */
  minUnshieldAmount: number
  /** In whole coins: the balance. */
  maxUnshieldAmount: number
  /** The outside network's average fee, in base units of the coin. */
  avgUnshieldFee: number
  /** In base units of QIV. */
  qlnNetworkFee: number
  /** What should reach the outside address, in base units of the coin. */
  receivedAmount: number
}

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    UnshieldPortal: { toAddress?: string; amount?: string }
  }
}
