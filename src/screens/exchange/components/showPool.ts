import { ExHandler } from '@/errors/ExHandler'
import type { Dispatch } from '@/utils/store/state'
import type { OrderSide } from '../state/trade/actionShowPool'

/** For those who open the Trade tab on a coin's pool. The exchange's code is fetched only now, at the tap. */
export const showPool = (dispatch: Dispatch, poolId: string, side: OrderSide): void => {
  import('../state/trade/actionShowPool')
    .then(({ actionShowPool }) => dispatch(actionShowPool(poolId, side)))
    .catch(error => new ExHandler(error).showErrorToast())
}
