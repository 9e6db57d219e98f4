/** The outside wallet isn't known to be on the coin's chain; nothing was sent. The message is for the user. */
export class WrongChainError extends Error {
  override name = 'WrongChainError'

  constructor(network: string, chainId: number, isClear: boolean) {
    super(
      isClear
        ? `Choose ${network} (chain ID ${chainId}) in your wallet and try again. ` +
            "If that doesn't help, press Disconnect, then connect it again."
        : "It isn't clear which network your wallet is on. Press Disconnect, then connect it again.",
    )
  }
}
