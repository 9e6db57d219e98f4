import { useEffect, useMemo, useState } from 'react'
import type { ValidationRule } from '@/components/form/state/fieldRules'
import { validator } from '@/components/form/validator'
import { detectToken } from '@/screens/coins/api/detectToken'
import { isWholeOnly } from '@/screens/coins/models/isWholeOnly'
import { balanceRead } from '@/screens/coins/state/balanceReads'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { toNumber } from '@/utils/numbers/userNumber'
import { useAppSelector } from '@/utils/store/state'
import { symbolOf } from '../models/amounts'

const INSUFFICIENT_BALANCE = 'Your balance is insufficient.'

/**
 * What is wrong with an amount that the coin's balance doesn't cover. One that wasn't read counts as 0, and a rule whose
 * bound hasn't settled may still go by that.
 */
export const useShortfallText = (tokenId: string | undefined, isSettled = true): string =>
  useAppSelector(state => balanceRead(state, tokenId)) === 'read' && isSettled
    ? INSUFFICIENT_BALANCE
    : 'This amount can’t be checked yet.'

const REBUILD_AFTER = 200

/** The value once it has stood still for 200 ms; nothing before that. Give it texts or numbers. */
export const useSettled = <Value>(value: Value): Value | undefined => {
  const [settled, setSettled] = useState<Value>()
  useEffect(() => {
    const timer = setTimeout(() => setSettled(value), REBUILD_AFTER)
    return () => clearTimeout(timer)
  }, [value])
  return settled
}

const ruleFor = (text: string | undefined, build: (limit: number) => ValidationRule) => {
  const limit = text ? toNumber(text, true) : NaN
  return Number.isFinite(limit) ? build(limit) : undefined
}

/** The rules of the Amount field. The bounds are texts of `toAmountText`; they hold 200 ms after their last change. */
export const useAmountRules = (coin: MaybeCoin, minAmountText: string, maxAmountText: string) => {
  const min = useSettled(minAmountText)
  const max = useSettled(maxAmountText)
  const symbol = symbolOf(coin)
  const atNone = useShortfallText(coin.tokenId, max === maxAmountText)
  const isWhole = isWholeOnly(coin) || detectToken.isshadeNEO(coin.tokenId)

  return useMemo(() => {
    const minAmountValidator = ruleFor(min, limit =>
      validator.minValue(limit, { message: `Amount must be greater than ${min} ${symbol}` }),
    )
    const maxAmountValidator = ruleFor(max, limit =>
      validator.maxValue(limit, {
        message: limit > 0 ? `Max amount you can withdraw is ${max} ${symbol}` : atNone,
      }),
    )
    const validateAmount = [
      minAmountValidator,
      maxAmountValidator,
      ...(isWhole ? validator.combinedNanoAmount : []),
      ...validator.combinedAmount,
    ]
    return { validateAmount, minAmountValidator, maxAmountValidator }
  }, [atNone, isWhole, max, min, symbol])
}
