import { useEffect, type ReactNode } from 'react'
import ButtonTrade from '@/components/buttons/ButtonTrade'
import Text from '@/components/core/Text'
import { reset } from '@/components/form/state/formSlice'
import Header from '@/components/header/Header'
import NothingToShow from '@/components/layout/NothingToShow'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import * as Toast from '@/services/toast'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import type { FieldAmount } from '../state/liquidity/amountInputs'
import type { AmountField } from '../state/liquidity/liquiditySlice'
import { amountsErrorOf } from './pressChecks'
import { styled } from './styles'

interface ConfirmPageProps {
  /** Of the header and of the button. */
  title: string
  verb: string
  amounts: Record<AmountField, FieldAmount>
  extra?: ReactNode
  /** The form that the amounts stand in. */
  formName: string
  error: string
  success: { description: string }
  isSent: boolean
  onPress: () => void
}

const ConfirmPage = ({ title, verb, amounts, extra, formName, error, success, isSent, onPress }: ConfirmPageProps) => {
  const dispatch = useAppDispatch()
  const { inputToken, outputToken } = amounts
  // A message can open this page over a form that is not fit to be sent.
  const formError = useAppSelector(state => amountsErrorOf(state, formName))
  const notice = isSent ? '' : error || formError
  const isOff = isSent || !!formError

  // No dialog tells of the success here, and a form left filled would invite the same payment again.
  useEffect(() => {
    if (!isSent) return
    dispatch(reset(formName))
    Toast.showSuccess(success.description)
  }, [dispatch, formName, isSent, success])

  if (!inputToken.tokenId && !isSent) return <NothingToShow title={title} />
  return (
    <>
      <Header title={title} />
      <ScrollViewBorder paddingBottom>
        <Text style={styled.headline}>{verb}</Text>
        {!!inputToken.tokenId && !!inputToken.inputAmountStr && (
          <Text style={styled.headline}>
            {`${inputToken.inputAmountSymbolStr} + ${outputToken.inputAmountSymbolStr}`}
          </Text>
        )}
        {extra}
        {!!notice && <Text style={styled.error}>{notice}</Text>}
        <ButtonTrade
          seenFirst
          title={title}
          btnStyle={styled.button}
          disabled={isOff}
          onPress={() => !isOff && onPress()}
        />
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(ConfirmPage)
