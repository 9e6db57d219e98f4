/** What a send or an unshield hands to the receipt, laid over the chain library's result. */
export interface ReceiptParams {
  /** "Sent." or "Unshield." */
  title: string
  toAddress: string
  /** In base units. */
  originalAmount: number | string
  shadeDecimals?: number
  tokenSymbol?: string
  /** The coin that left: by the time the address is saved, another may be open. */
  tokenId?: string
  /** Ready for display, in whole coins. */
  fee: string | number
  feeUnit?: string
  txId?: string
  /** Seconds since the Unix epoch. */
  lockTime?: number
  burningTxId?: string
  /** The list into which the address may be saved: `IN_NETWORK_RECEIVERS` or `EXTERNAL_RECEIVERS`. */
  keySaveAddressBook: string
}

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    Receipt: { params: ReceiptParams }
  }
}
