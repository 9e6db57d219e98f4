let shards = 8

/** Number of shards of the selected network. The app passes what its server record holds, also nothing. */
export const setShardNumber = async (count?: number | string | null): Promise<void> => {
  const number = Number(count)
  if (Number.isInteger(number) && number > 0 && number <= 256) shards = number
}

export const shardOf = (publicKey: ArrayLike<number>): number => (publicKey[publicKey.length - 1] ?? 0) % shards

export const fitsShard = (publicKey: ArrayLike<number>, shard: number): boolean => shardOf(publicKey) === shard % shards
