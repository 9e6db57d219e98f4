/** The outside wallet isn't known to be on the coin's chain; nothing was sent. The message is for the user. */
export class WrongChainError extends Error {
  override name = 'WrongChainError'

  constructor(network: string, chainId: number, isClear: boolean) {
    super(
      isClear
        ? `Your wallet is on another network. Choose ${network} (chain ID ${chainId}) in it and try again.`
        : "It isn't clear which network your wallet is on. Press Disconnect, then connect it again.",
    )
  }
}
