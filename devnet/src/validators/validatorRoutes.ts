import { Hono } from 'hono'
import { blsKeyOfValidatorKey, fromAmount, QIVIDSTR } from 'chain-sdk/protocol'
import type { NodeChain } from '../chain/types'
import type { FundedStakes } from '../funded/fundedStakes'
import { ErrorCode, reply, ServiceError, textOf, type Body } from '../http/reply'
import type { Stakes } from './stakes'

/** The API service's answer about nodes: state and rewards for each `{QRCode}` or `{BLS}` of a list. */
export const validatorRoutes = (chain: NodeChain, stakes: Stakes, funded: FundedStakes) => {
  const infoOfKey = (key: string) => {
    const validator = stakes.validator(key, chain.now())
    return {
      QRCode: '',
      BLS: key,
      IsInCommittee: !!validator?.isInCommittee,
      IsInAutoStaking: !!validator,
      IsAutoStake: !!validator?.isAutoStake,
      IsStaked: !!validator,
      IsUnstaked: false,
      PendingUnstake: false,
      PendingWithdrawal: false,
      IsSlash: false,
      Description: '',
      Rewards: [{ TokenID: QIVIDSTR, Amount: fromAmount(stakes.rewardOfKey(key, chain.now())) }],
    }
  }

  const infoOfDevice = (QRCode: string) => {
    const info = funded.infoOf(QRCode)
    if (!info?.IsUnstaked) return info
    // Once the maker's stake has ended, the device is a node like any other, which its owner may stake.
    const key = blsKeyOfValidatorKey(funded.byCode(QRCode)?.validatorKey) ?? ''
    return { ...infoOfKey(key), QRCode, BLS: '', IsUnstaked: true }
  }

  const infoOf = (asked: Body) =>
    textOf(asked, 'BLS') ? infoOfKey(textOf(asked, 'BLS')) : infoOfDevice(textOf(asked, 'QRCode'))

  return new Hono().post('/shadenode/get-node-info', async c => {
    const list: unknown = await c.req.json().catch(() => undefined)
    if (!Array.isArray(list)) throw new ServiceError(ErrorCode.arguments, 'The body must be a list.')
    return reply(
      c,
      (list as (Body | null)[]).flatMap(asked => infoOf(asked ?? {}) ?? []),
    )
  })
}
