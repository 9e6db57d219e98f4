import { MetadataType, STAKING_ADDRESS } from 'chain-sdk/protocol'
import { Refusal } from '../chain/check'
import type { NodeChain } from '../chain/types'
import type { FundedStakes } from '../funded/fundedStakes'
import type { Records } from '../store/records'
import type { Stakes } from './stakes'
import { validatorMethods } from './validatorMethods'
import { validatorRoutes } from './validatorRoutes'
import { openVirtualNode } from './virtualNode'

export type Validators = ReturnType<typeof openValidators>

/** All that stands on the stakes of nodes, once the chain has read its journal into them. */
export const openValidators = (chain: NodeChain, stakes: Stakes, funded: FundedStakes, records: Records) => {
  const methods = validatorMethods(chain, stakes)
  const virtualNode = openVirtualNode(chain, stakes, records, methods)

  return {
    methods,
    routes: validatorRoutes(chain, stakes, funded),
    virtualNode: virtualNode.router,
    controls: {
      /** Starts the played virtual node; false for a text that is no validator key. */
      runVirtualNode: virtualNode.run,
      stopVirtualNode: virtualNode.stop,
      /** Stakes a device as the end of its setup does. */
      fundDevice: funded.stake,
    },
    /** Gives back the stakes whose last term has ended. */
    advance: () => {
      for (const ValidatorKey of stakes.leaving(chain.now())) {
        try {
          chain.request({
            from: STAKING_ADDRESS,
            coins: [],
            metadata: { Type: MetadataType.RETURN_STAKE, ValidatorKey },
          })
        } catch (error) {
          // An earlier request waits for its block.
          if (!(error instanceof Refusal)) throw error
        }
      }
    },
  }
}
