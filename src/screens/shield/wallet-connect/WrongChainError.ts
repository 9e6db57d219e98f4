/** The outside wallet is on another chain than the coin; nothing was sent. The message is for the user. */
export class WrongChainError extends Error {
  override name = 'WrongChainError'

  constructor(network: string, chainId: number) {
    super(`Your wallet is on another network. Choose ${network} (chain ID ${chainId}) in it and try again.`)
  }
}
