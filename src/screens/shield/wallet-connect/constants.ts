import { isAddress } from '@/services/outside-chain/hex'
import { outsideNodes, vaultContracts } from '@/settings'
import { startConfig } from '@/startConfig'
import { QLN_CONTRACT_ABI } from './abis'

const { isMainnet, severDefault } = startConfig
const network = isMainnet ? 'main' : 'test'

/** The built-in vault is the main network's. Coins sent to it on another network are lost, so that one has none. */
const vault = (recorded: string | undefined): string | undefined => {
  if (isAddress(recorded)) return recorded
  return isMainnet ? vaultContracts.production : undefined
}

export const CONSTANTS = {
  QLN_CONTRACT_ABI,
  QLN_CONTRACT_ADDRESS: vault(severDefault?.QlnContractAddress),
  QLN_BSC_CONTRACT_ADDRESS: vault(severDefault?.QlnBSCContractAddress),
  ETH_HOST: outsideNodes.ethereum[network],
  BSC_HOST: outsideNodes.bsc[network],
  /** A wallet can't estimate the gas of a deposit whose approval isn't in a block yet. */
  ETH_ERC20_DEPOSIT_GAS: 100_000,
} as const
