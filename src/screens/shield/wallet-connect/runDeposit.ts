import { CONSTANT_COMMONS } from '@/constants/commons'
import type { SelectedPrivacy } from '@/screens/coins/models/SelectedPrivacy'
import { NATIVE_DECIMALS } from './depositAmount'
import type { DepositOperations } from './depositOperations'

const { ETH, BSC_BNB, BSC_BEP20 } = CONSTANT_COMMONS.PRIVATE_TOKEN_CURRENCY_TYPE

export type DepositedCoin = Partial<
  Pick<SelectedPrivacy, 'currencyType' | 'contractId' | 'decimals' | 'externalSymbol'>
>

/** The coin as its own chain knows it. */
export const outsideCoinOf = ({ currencyType, contractId, decimals }: DepositedCoin) => {
  const isNative = currencyType === ETH || currencyType === BSC_BNB
  return {
    isNative,
    isBSC: currencyType === BSC_BNB || currencyType === BSC_BEP20,
    token: contractId || CONSTANT_COMMONS.ETH_TOKEN_ADDRESS,
    decimals: (isNative ? undefined : decimals) ?? NATIVE_DECIMALS,
  }
}

/** Asks the outside wallet for a deposit, after an approval where the token needs one. Gives the deposit's hash. */
export const runDeposit = async (
  operations: DepositOperations,
  { isNative, isBSC, token }: ReturnType<typeof outsideCoinOf>,
  { amount, sender, receiver }: { amount: string; sender: string; receiver: string | undefined },
): Promise<string> => {
  if (!receiver) throw new Error('The deposit has no receiver.')
  if (isNative) return operations.handleDepositETH(amount, sender, receiver, isBSC)

  let nonce = -1
  if (!(await operations.isApprovedFunc(amount, token, sender, isBSC))) {
    const approvalNonce = await operations.handleGetNonce(sender, isBSC)
    await operations.handleApproveERC20(token, sender, approvalNonce, isBSC)
    // The deposit queues right behind the approval, without waiting for its block.
    nonce = approvalNonce + 1
  }
  return operations.handleDepositERC20(amount, token, sender, receiver, nonce, isBSC)
}
