import { openConnector, type ConnectorOptions } from '@/services/outside-chain/wallet-connect/connector'
import { depositOperations } from './depositOperations'

export type OutsideWallet = Awaited<ReturnType<typeof openOutsideWallet>>

/** All that needs the code of the outside chains. It is a script of its own: reach it through `import()` only. */
export const openOutsideWallet = async (options: ConnectorOptions) => {
  const connector = await openConnector(options)
  return { connector, operations: depositOperations(connector) }
}
