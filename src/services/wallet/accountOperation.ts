import { Validator, type AccountWallet } from 'chain-sdk'
import type { MaybeAccount, MaybeWallet } from './accountRecord'
import { getAccount } from './accountWallet'

type Kind = 'string' | 'number' | 'boolean' | 'object' | 'array' | 'amount' | 'paymentInfoList'

/** What an argument must be. Without `required` it may be absent. */
export type Check = 'required' | Kind | `required ${Kind}`

/** Every argument that is checked, in order. */
export type Checks<Request> = { readonly [Name in keyof Request]?: Check }

/** Whose work it is. Absent ones are refused. */
export interface AccountRequest {
  account: MaybeAccount
  wallet: MaybeWallet
}

interface Rules<Request> {
  /** Begins the label of every failed check; the argument's name follows. */
  label?: string
  /** Whole labels of arguments that don't follow that. */
  labels?: { readonly [Name in keyof Request]?: string }
  checks: Checks<Request>
  /** For arguments that are left out. */
  defaults?: Partial<Request>
}

const checkArguments = <Request extends object>(request: Request, { label = '', labels, checks }: Rules<Request>) => {
  for (const name of Object.keys(checks) as (keyof Request & string)[]) {
    const validator = new Validator(labels?.[name] ?? label + name, request[name])
    for (const check of checks[name]!.split(' ') as ('required' | Kind)[]) validator[check]()
  }
}

/**
 * Makes an operation that one account does through the chain library: it checks the arguments, finds the account and
 * only then starts the work. Failures reach the caller unchanged.
 */
export const accountOperation =
  <Request extends AccountRequest, Result>(
    rules: Rules<Request>,
    work: (accountWallet: AccountWallet, request: Request) => Result | Promise<Result>,
  ) =>
  async (request: Request): Promise<Result> => {
    const given = Object.entries(request ?? {}).filter(([, value]) => value !== undefined)
    const complete = { ...request, ...rules.defaults, ...Object.fromEntries(given) } as Request
    checkArguments(complete, rules)
    return work(await getAccount(complete.account, complete.wallet), complete)
  }
