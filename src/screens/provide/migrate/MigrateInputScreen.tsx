/*
 * Lets the user choose a lock term and an amount of flexible QIV to move into it. The params
 * wrapper reads the route, picks the terms and derives the rules for the amount; the next two
 * wrappers add the typed input and its error. The page shows the result and hands it to the
 * confirmation. Nothing is sent from here.
 */
import { StyleSheet } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import ExpandableInfoRow from '@/components/common/ExpandableInfoRow'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { QIV } from '@/constants/coins'
import { MAX_FEE_PER_TX } from '@/constants/fees'
import { routeNames } from '@/constants/routeNames'
import { coinInputStyles } from '@/screens/exchange/components/styles/coinInputStyles'
import { UTILS } from '@/theme/utils'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { AmountField, Line } from '../components/amount/AmountField'
import { TermPicker, useTermChoice, type TermChoice } from '../components/amount/TermPicker'
import { withAmountInput, type AmountInputProps } from '../components/amount/withAmountInput'
import { withProvideValidate, type ValidateProps } from '../components/amount/withProvideValidate'
import { paramsWrapper } from '../components/paramsWrapper'
import type { PoolCoinConfig } from '../models/poolConfig'
import type { GroupedCoin, GroupedUserRow } from '../models/poolGroups'

export interface MigrateInputParams {
  /** The flexible QIV provision. */
  data: GroupedUserRow
  /** Every term on offer. */
  coins: PoolCoinConfig[]
}

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    PoolV2ProvideMigrateInput: MigrateInputParams
  }
}

const migrateInputStyles = StyleSheet.create({
  offer: { marginTop: 8, marginBottom: 16 },
  button: { marginTop: UTILS.heightScale(32), marginBottom: UTILS.heightScale(16) },
})

const withMigrateInputParams = paramsWrapper('Migrate', () => {
  const data = useParam('PoolV2ProvideMigrateInput', 'data')
  const given = useParam('PoolV2ProvideMigrateInput', 'coins')
  // Anything but a list counts as no terms, which leads to the message that no fixed term is on
  // offer.
  const coins = Array.isArray(given) ? given : []
  const terms = coins.filter(({ id, locked }) => id === QIV.id && locked)
  // This hook has to run on each render, so it stands before the early return even though its
  // result is then unused.
  const choice = useTermChoice(terms)
  if (!data?.id) return undefined
  // `||` rather than `??`, so that a minimum of 0 falls back too: a term with `min` 500 gives 500,
  // while one with 0, or no term at all, gives `MAX_FEE_PER_TX`.
  const inputMin = choice.selectedTerm?.min || MAX_FEE_PER_TX
  // The limit is the flexible provision in `data`, not what the wallet holds. `qivBalance` is not
  // among these rules; where it is absent, `checkProvideAmount` skips the fee rule and measures
  // the amount against `inputBalance`.
  const rules = { inputToken: data.coin ?? QIV, inputBalance: data.balance, inputMin, fee: 0 }
  // The first term stands for the whole group, with the full list beside it in `terms`. Its own
  // `termID` and `min` are just those of the first term, so the choice travels separately as
  // `selectedTerm`. With no lock term on offer `coin` is undefined.
  return { data, coins, coin: terms[0] && { ...terms[0], terms }, ...choice, ...rules }
})

type InputProps = MigrateInputParams & TermChoice & AmountInputProps & ValidateProps & { coin?: GroupedCoin }

const MigrateInput = (props: InputProps) => {
  const { data, coin, coins, selectedTerm, inputText: text, inputValue: value, error } = props
  const { navigate } = useNavigation()
  // Undefined until there are both a coin and a chosen term, and the button is disabled by that
  // same test. `value` is the figure the confirmation goes on to send.
  const review =
    coin &&
    selectedTerm &&
    (() => navigate(routeNames.PoolV2ProvideMigrateConfirm, { data, coin, coins, value, text, selectedTerm }))
  return (
    <>
      <Header title="Migrate" />
      <ScrollViewBorder keyboardShouldPersistTaps="handled">
        <AmountField {...props} />
        <Line />
        {!!error && <Text style={coinInputStyles.error}>{error}</Text>}
        {selectedTerm && (
          <Text style={[coinInputStyles.coinExtra, migrateInputStyles.offer]}>
            {`Migrate your QIV from instant access to a fixed term (${selectedTerm.lockTime} months) to get ${selectedTerm.apy}% APR.`}
          </Text>
        )}
        {!selectedTerm && <Text style={coinInputStyles.coinExtra}>No fixed term is on offer right now.</Text>}
        <TermPicker {...props} />
        <RoundCornerButton
          title="Migrate"
          style={migrateInputStyles.button}
          disabled={!!error || !text || !review}
          onPress={review}
        />
        <ExpandableInfoRow
          left="Anytime balance"
          right={`${data.displayFullBalance} ${QIV.symbol}`}
          numberOfLines={2}
        />
      </ScrollViewBorder>
    </>
  )
}

/**
 * The order follows the data: first the rules, then the typed input, then the error that is worked
 * out from both.
 */
export default withLayout_2(withMigrateInputParams(withAmountInput(withProvideValidate(MigrateInput))))
