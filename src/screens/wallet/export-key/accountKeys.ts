/*
 * Turns an account into rows of label and value for display, in a fixed order and without those
 * that have no value.
 */
import type { AccountSource } from '@/services/wallet/AccountModel'

const SHARDS = 8

/**
 * Takes the last number of the comma-separated list modulo SHARDS: '7,1,203' gives 203 % 8 = 3, so
 * '3'. Without bytes it gives undefined, and the row is dropped.
 */
const shardOf = (publicKeyBytes: string | undefined): string | undefined => {
  const last = publicKeyBytes?.split(',').at(-1)
  return last ? String(Number(last) % SHARDS) : undefined
}

/** The address and every key of an account that it has, under their labels. A device token is for developers. */
export const accountKeys = (account: AccountSource, deviceToken: string, isDeveloper: boolean) => {
  const keys: [label: string, value: string | undefined][] = [
    ['Your quorlan address', account.PaymentAddress],
    ['Private key', account.PrivateKey],
    ['Public key', account.PublicKeyCheckEncode],
    ['Readonly key', account.ReadonlyKey],
    ['Validator key', account.ValidatorKey],
    ['Validator Public key', account.BLSPublicKey],
    ['OTA key', account.OTAKey],
    ['Device token', isDeveloper ? deviceToken : undefined],
    ['ID', account.ID?.toString()],
    ['Shard', isDeveloper ? shardOf(account.PublicKeyBytes) : undefined],
  ]
  // Tests for truth, not for undefined. That is why the ID becomes text first: '0' passes where
  // the number 0 would be dropped.
  return keys.flatMap(([label, value]) => (value ? [{ label, value }] : []))
}
