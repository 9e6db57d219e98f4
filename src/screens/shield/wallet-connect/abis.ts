/**
 * Describes the token and vault functions that deposits call, in the form that ox encodes and
 * decodes. Small builders make the entries, and their const type parameters keep names and types
 * literal, so that TypeScript can check the arguments of each call. The single functions serve
 * depositOperations, and the two lists gather them into whole interfaces.
 */
const address = <const Name extends string>(name: Name) => ({ name, type: 'address' }) as const
const uint256 = <const Name extends string>(name: Name) => ({ name, type: 'uint256' }) as const
const receiver = { name: 'quorlanAddress', type: 'string' } as const

/**
 * Without the const parameters the inputs would widen to plain strings, and the argument types of
 * encodeData would be lost.
 */
const fn = <
  const Name extends string,
  const Inputs extends readonly object[],
  const Outputs extends readonly object[],
  const Mutability extends string,
>(
  name: Name,
  inputs: Inputs,
  outputs: Outputs,
  stateMutability: Mutability,
) => ({ type: 'function', name, inputs, outputs, stateMutability }) as const

/**
 * Both parties are indexed and can be filtered by; the value travels in the event's data.
 */
const event = <const Name extends string>(name: Name, from: string, to: string) =>
  ({
    type: 'event',
    name,
    inputs: [{ ...address(from), indexed: true }, { ...address(to), indexed: true }, uint256('value')],
  }) as const

const text = [{ type: 'string' }] as const
/**
 * A uint256 is read as a bigint, so an allowance compares directly with base units. The uint8 of
 * decimals is small enough to be a number.
 */
const amount = [{ type: 'uint256' }] as const
const success = [{ type: 'bool' }] as const

export const approve = fn('approve', [address('spender'), uint256('value')], success, 'nonpayable')
export const decimals = fn('decimals', [], [{ type: 'uint8' }], 'view')
export const balanceOf = fn('balanceOf', [address('owner')], amount, 'view')
export const allowance = fn('allowance', [address('owner'), address('spender')], amount, 'view')

/** The standard interface of ERC-20 tokens; BEP-20 tokens have it too. */
export const TOKEN_ABI = [
  fn('name', [], text, 'view'),
  approve,
  fn('totalSupply', [], amount, 'view'),
  fn('transferFrom', [address('from'), address('to'), uint256('value')], success, 'nonpayable'),
  decimals,
  balanceOf,
  fn('symbol', [], text, 'view'),
  fn('transfer', [address('to'), uint256('value')], success, 'nonpayable'),
  allowance,
  { type: 'fallback', stateMutability: 'payable' },
  event('Approval', 'owner', 'spender'),
  event('Transfer', 'from', 'to'),
] as const

/**
 * The amount isn't an argument here: it is the value of the transaction itself. depositERC20 takes
 * it as an argument, in the token's base units.
 */
export const deposit = fn('deposit', [receiver], [], 'payable')
export const depositERC20 = fn('depositERC20', [address('token'), uint256('amount'), receiver], [], 'payable')

/** What the app uses of the bridge's vault. */
export const QLN_CONTRACT_ABI = [deposit, depositERC20] as const
