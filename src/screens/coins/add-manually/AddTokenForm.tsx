/*
 * Turns the typed text into a coin and the coin into a registered token. The text becomes a key,
 * the lookup answers the key with a coin, and the coin's values fill read-only fields. Submitting
 * registers that coin through the store, reports the result as a toast and clears the coin on
 * success.
 */
import { useMemo } from 'react'
import { StyleSheet } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import InputField from '@/components/form/InputField'
import InputQRField from '@/components/form/InputQRField'
import { createForm } from '@/components/form/state/createForm'
import Field from '@/components/form/state/Field'
import { selectFieldValue } from '@/components/form/state/formSelectors'
import { validator } from '@/components/form/validator'
import { ExHandler } from '@/errors/ExHandler'
import { showSuccess } from '@/services/toast'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { followAddedToken } from '../state/followAddedToken'
import type { CoinKind } from './coinKinds'
import { useCoinLookup } from './useCoinLookup'

const styles = StyleSheet.create({ button: { marginTop: 40 } })

// The found coin fills the other fields; the search field keeps what was typed, so a find starts no search.
const Form = createForm('addBep2Token', { enableReinitialize: true, keepDirtyOnReinitialize: true })
const required = validator.required()

/** Finds a coin of one type by what the user types, and adds it. */
const AddTokenForm = ({ kind }: { kind: CoinKind }) => {
  // `canScan` only picks the input component; the rest goes to the field as its props.
  const { canScan, ...searchField } = kind.searchField
  const dispatch = useAppDispatch()
  // An untouched field has no value and counts as an empty text, whose key starts no search.
  const key = useAppSelector(state => kind.keyOf(selectFieldValue(state, kind.form, searchField.name) ?? ''))
  const { data, isSearching, isOutdated, forget } = useCoinLookup(kind, key)
  // Fields for symbol AAVE and decimals 18 become `{ symbol: 'AAVE', decimals: '18' }`. The memo
  // keeps the same object until the lookup brings other data, so typing alone hands the form no
  // new initial values.
  const found = useMemo(() => Object.fromEntries(data?.fields.map(({ name, value }) => [name, value]) ?? []), [data])

  const handleAdd = async () => {
    // Within the pause after a change of text the old coin is still on screen; it must not be
    // added for the new text.
    if (!data || isOutdated) return
    try {
      await dispatch(followAddedToken(data.register))
      showSuccess('Success! You added a coin.')
      // Reached only when the registration succeeded. After a failure the coin stays, so the
      // button can be pressed again.
      forget(data)
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
  }

  return (
    <Form form={kind.form} initialValues={found}>
      {({ handleSubmit, submitting }) => (
        <>
          <Field {...searchField} component={canScan ? InputQRField : InputField} validate={required} />
          {data?.fields.map(({ name, label, validate }) => (
            <Field key={name} {...{ name, label, validate }} component={InputField} canEditable={false} />
          ))}
          <RoundCornerButton
            title="Add coin"
            style={styles.button}
            disabled={!data || isOutdated}
            isLoading={isSearching || submitting}
            onPress={handleSubmit(handleAdd)}
          />
        </>
      )}
    </Form>
  )
}

export default AddTokenForm
