import type { ReactNode } from 'react'
import ButtonTrade from '@/components/buttons/ButtonTrade'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import type { FieldAmount } from '../state/liquidity/amountInputs'
import type { AmountField } from '../state/liquidity/liquiditySlice'
import { styled } from './styles'

interface ConfirmPageProps {
  /** Of the header and of the button. */
  title: string
  verb: string
  amounts: Record<AmountField, FieldAmount>
  extra?: ReactNode
  error: string
  onPress: () => void
}

const ConfirmPage = ({
  title,
  verb,
  amounts: { inputToken, outputToken },
  extra,
  error,
  onPress,
}: ConfirmPageProps) => (
  <>
    <Header title={title} />
    <ScrollViewBorder paddingBottom>
      <Text style={styled.headline}>{verb}</Text>
      {!!inputToken.tokenId && (
        <Text
          style={styled.headline}
        >{`${inputToken.inputAmountSymbolStr} + ${outputToken.inputAmountSymbolStr}`}</Text>
      )}
      {extra}
      {!!error && <Text style={styled.error}>{error}</Text>}
      <ButtonTrade title={title} btnStyle={styled.button} onPress={onPress} />
    </ScrollViewBorder>
  </>
)

export default withLayout_2(ConfirmPage)
