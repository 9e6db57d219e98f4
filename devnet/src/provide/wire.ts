/*
 * Turns terms, rows and history entries into the objects that the wallet reads. Stored digits
 * become plain numbers, which are exact up to 2^53 base units, and times become ISO dates or null.
 */
import { sum } from 'chain-sdk/protocol'
import { EntryType, Status, termOf, type Entry, type Row, type Staker } from './staker'
import { PROVIDE_ADDRESS, TERMS } from './terms'

// The service's records as the wallet reads them.

const dateOf = (time?: number) => (time ? new Date(time).toISOString() : null)

export const configToWire = () => ({
  MasterAddress: PROVIDE_ADDRESS,
  Configs: TERMS.map(({ id, coin, rate, months, min }) => ({
    ID: id,
    Min: Number(min),
    // No limit.
    Max: 0,
    APY: rate,
    Locked: months > 0,
    LockTime: months,
    Token: { TokenID: coin.tokenID, Name: coin.name, Symbol: coin.symbol, ShadeDecimals: coin.shadeDecimals },
  })),
})

export const rowToWire = (row: Row, { entries }: Staker) => {
  const { coin, months } = termOf(row)
  // Open amounts aren't kept in the row but added up from the pending entries. With shares of 300
  // for row 1 and 50 for row 3, a reward withdrawal shows as 50 in row 3 and as 0 in a row it
  // doesn't name.
  const pending = (type: Entry['type']) => {
    const open = entries.filter(entry => entry.type === type && entry.status === Status.pending)
    return Number(sum(open.map(({ shares }) => BigInt(shares[row.id] ?? 0))))
  }
  return {
    ID: row.id,
    TokenID: coin.tokenID,
    TokenSymbol: coin.symbol,
    Balance: Number(row.balance),
    RewardBalance: Number(row.reward),
    PendingBalance: pending(EntryType.provide),
    UnstakePendingBalance: pending(EntryType.withdrawProvision),
    WithdrawPendingBalance: pending(EntryType.withdrawReward),
    Locked: months > 0,
    LockTime: months,
    DaturityDate: dateOf(row.endsAt),
    CreatedAt: dateOf(row.createdAt),
    Active: row.balance === '0' ? 0 : 1,
  }
}

/**
 * The entry doesn't know its address, so the caller passes the one that was asked for. Where
 * several rows have a share, the balance id is the lowest row id, since number-like keys are
 * listed in ascending order.
 */
export const entryToWire = (entry: Entry, address: string) => {
  const { coin, months } = termOf(entry)
  return {
    ID: entry.id,
    CreatedAt: dateOf(entry.createdAt),
    Amount: Number(entry.amount),
    Status: entry.status,
    TokenID: coin.tokenID,
    QuorlanTx: entry.tx,
    ShadeStakeAddress: address,
    StakerTokenBalanceID: Number(Object.keys(entry.shares)[0]),
    LockData: months ? JSON.stringify({ Locked: true, LockTime: months, DaturityDate: dateOf(entry.endsAt) }) : '',
    Type: entry.type,
  }
}
