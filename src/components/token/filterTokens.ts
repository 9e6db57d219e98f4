/** The texts by which a coin is found. */
interface Searchable {
  displayName?: string
  name?: string
  symbol?: string
  shadeSymbol?: string
  networkName?: string
  contractId?: string
  tokenId?: string
}

interface Search<Token> {
  tokens: readonly Token[]
  /** Any letter case; an empty key finds all. */
  keySearch: string
}

export const handleFilterTokenByKeySearch = <Token extends Searchable>({
  tokens,
  keySearch,
}: Search<Token>): Token[] => {
  const key = keySearch.toLowerCase()
  const has = (text?: string) => (text ?? '').toLowerCase().includes(key)
  return tokens.filter(
    ({ displayName, name, symbol, shadeSymbol, networkName, contractId, tokenId }) =>
      has(displayName) ||
      has(name) ||
      has(symbol) ||
      has(shadeSymbol) ||
      has(networkName) ||
      has(contractId) ||
      has(tokenId),
  )
}
