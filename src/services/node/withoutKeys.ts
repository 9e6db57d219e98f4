/** Live objects and keys of accounts: accounts are linked anew whenever a node's record is read. */
const NEVER_STORED = /^(?:Wallet|MasterKey|PrivateKey|ReadonlyKey|OTAKey)$/i

/** JSON text of something that holds accounts, at any depth, fit for the key-value store. */
export const jsonWithoutKeys = (value: unknown): string =>
  JSON.stringify(value, (name, member) => (NEVER_STORED.test(name) ? undefined : member))
