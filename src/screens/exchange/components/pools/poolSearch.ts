import { handleFilterTokenByKeySearch } from '@/components/token/filterTokens'
import type { PoolView } from '../../models/poolView'

/** The pools with a coin that the text finds. */
export const handleFilterPoolByKeySeach = ({ data, keySearch }: { data: readonly PoolView[]; keySearch: string }) =>
  data.filter(({ token1, token2 }) => handleFilterTokenByKeySearch({ tokens: [token1, token2], keySearch }).length > 0)
