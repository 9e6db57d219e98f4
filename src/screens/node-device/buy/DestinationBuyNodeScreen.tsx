/*
 * Edits a shipping address in local state and hands the whole of it to the opener when the button
 * is pressed. Country and region come from pickers fed by COUNTRY_REGIONS; the other fields are
 * typed, and each change also renews that field's message. The messages merely inform: isComplete
 * decides whether the button works. Leaving the form by the back button drops the edits, since
 * nothing reaches the opener before the press.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Select from '@/components/common/Select'
import Text from '@/components/core/Text'
import BaseTextInput, { type BaseTextInputProps } from '@/components/inputs/BaseTextInput'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { useColors } from '@/theme/useColors'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { isEmailValid } from '@/utils/text/isEmailValid'
import { COUNTRY_REGIONS } from '../models/countryRegions'
import { isComplete, isDomestic, type ShipAddress } from '../models/shipAddress'
import { buyStyles } from './buyStyles'
import ReturnPolicyLink from './ReturnPolicyLink'

/**
 * Merges this route's parameters into the shared RouteParams interface, so that the route name and
 * its parameters are checked together wherever they are used.
 */
declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    /** The opener closes the form once it has the address. */
    DestinationBuyNode: { data?: ShipAddress; updateAddressF: (address: ShipAddress) => void }
  }
}

/**
 * The address fields filled in as text. Country, code and region are set by the pickers, and the
 * shipping fee is no input of this form.
 */
type TypedField = Exclude<keyof ShipAddress, 'country' | 'countryCode' | 'region' | 'shippingFee'>

/**
 * The order here is the order on the screen. The props are spread after the default autoCapitalize
 * of "words", which is how the email's 'none' wins over it.
 */
const FIELDS: readonly [TypedField, BaseTextInputProps][] = [
  ['city', { placeholder: 'City' }],
  ['address', { placeholder: 'Address' }],
  // No numeric keyboard: many countries' postcodes have letters.
  ['postalCode', { placeholder: 'Postcode' }],
  ['firstName', { placeholder: 'First name' }],
  ['lastName', { placeholder: 'Last name' }],
  ['email', { placeholder: 'Email address', autoCapitalize: 'none' }],
  ['phone', { placeholder: 'Phone', keyboardType: 'numeric' }],
]

/** Enough to see a field's message and the next field. */
const KEYBOARD_ROOM = 150

/**
 * The table is constant, so the names are drawn from it once, when the module loads.
 */
const countryNames = COUNTRY_REGIONS.map(({ value }) => value)

/**
 * True when the text has at least one character that is not white space: '  ' fails, ' a' passes.
 */
const checkFieldEmpty = (value: unknown) => typeof value === 'string' && /\S/.test(value)
const checkEmailValid = (value: string) => ({ valid: isEmailValid(value) })

/**
 * An empty result means that the field is fine, and no message is drawn for it. City '  ' gives
 * 'Field required', city 'Rome' gives ''. An empty email falls under the email check and not the
 * general one.
 */
const messageFor = (field: TypedField, text: string) => {
  if (field === 'email') return checkEmailValid(text).valid ? '' : 'Email is invalid'
  return checkFieldEmpty(text) ? '' : 'Field required'
}

const styles = StyleSheet.create({
  field: { height: 52, justifyContent: 'center', borderBottomWidth: 1 },
})

/** The form for an order's shipping address. It stores nothing. */
const DestinationBuyNodeScreen = () => {
  const { goBack } = useNavigation()
  const data = useParam('DestinationBuyNode', 'data')
  const updateAddressF = useParam('DestinationBuyNode', 'updateAddressF')
  // The opener's address is just the starting value. Later edits make new objects through change,
  // so the object handed over is not altered.
  const [contact, setContact] = useState<ShipAddress>(typeof data === 'object' ? data : {})
  const [regionNames, setRegionNames] = useState<readonly string[]>([])
  // A field has no entry until it is first typed in, so a fresh form opens without complaints.
  const [messages, setMessages] = useState<Partial<Record<TypedField, string>>>({})
  const frame = [styles.field, { borderBottomColor: useColors().border3 }]

  // Merges into the latest state, not the one of the last draw, so calls that follow each other
  // closely do not undo one another.
  const change = (fields: ShipAddress) => setContact(before => ({ ...before, ...fields }))

  const chooseCountry = (country: string) => {
    // The assertion holds because the picker offers countryNames, which come from this same table.
    const { countryShortCode, regions } = COUNTRY_REGIONS.find(({ value }) => value === country)!
    const names = regions.map(({ value }) => value)
    setRegionNames(names)
    // Country, code and region change in one step; otherwise the region of the former country
    // would stay beside the new one. The first region is preselected, and a country without
    // regions leaves it undefined.
    change({ country, countryCode: countryShortCode, region: names[0] })
  }

  const type = (field: TypedField, text: string) => {
    // The text is stored even when it is invalid, because the input is controlled and would
    // otherwise refuse half-typed values.
    change({ [field]: text })
    setMessages(before => ({ ...before, [field]: messageFor(field, text) }))
  }

  // The phone field is left out while isDomestic holds for the contact. That is asked on each
  // draw, so choosing another country can show or hide it at once; a number already typed stays in
  // the contact. Without a function from the opener, the button simply goes back.
  return (
    <ScreenLayout
      header="Destination"
      scrollable
      keyboardAware
      extraHeight={KEYBOARD_ROOM}
      contentStyle={buyStyles.content}
    >
      <View style={frame}>
        <Select
          items={countryNames}
          item={contact.country ?? ''}
          onSelect={chooseCountry}
          placeholder="Search country"
          textPlaceholder="Country"
        />
      </View>
      <View style={frame}>
        <Select
          items={regionNames}
          item={contact.region ?? ''}
          onSelect={region => change({ region })}
          placeholder="Search state"
          textPlaceholder="State"
        />
      </View>
      {FIELDS.filter(([field]) => field !== 'phone' || !isDomestic(contact)).map(([field, input]) => (
        <View key={field}>
          <BaseTextInput
            autoCapitalize="words"
            {...input}
            style={frame}
            value={contact[field] ?? ''}
            onChangeText={text => type(field, text)}
          />
          {!!messages[field] && <Text style={buyStyles.error}>{messages[field]}</Text>}
        </View>
      ))}
      <RoundCornerButton
        title="Add destination"
        style={buyStyles.button}
        disabled={!isComplete(contact)}
        onPress={() => (typeof updateAddressF === 'function' ? updateAddressF(contact) : goBack())}
      />
      <ReturnPolicyLink />
    </ScreenLayout>
  )
}

export default DestinationBuyNodeScreen
