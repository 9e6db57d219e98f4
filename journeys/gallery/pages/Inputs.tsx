/*
 * Shows the text inputs and the selects in named groups. The editable text inputs share one string
 * and the selects share one number, so a change in one of them is passed to the others in its
 * group and beyond. That makes it easy to compare how different components present the same value.
 * The read-only inputs keep fixed values of their own.
 */
import { useState } from 'react'
import Text from '@/components/core/Text'
import SearchIcon from '@/components/icons/SearchIcon'
import BaseTextInput from '@/components/inputs/BaseTextInput'
import BaseTextInputCustom from '@/components/inputs/BaseTextInputCustom'
import InputExtension from '@/components/inputs/InputExtension'
import InputWithMax from '@/components/inputs/InputWithMax'
import Select from '@/components/inputs/Select'
import SelectOption from '@/components/inputs/SelectOption'
import SelectPicker from '@/components/inputs/SelectPicker'
import TextInput from '@/components/inputs/TextInput'
import Sample from '../Sample'

const items = [
  { label: 'ETH', value: 1 },
  { label: 'BSC', value: 2 },
]
/**
 * Continues the numbering of `items`: i = 0 gives Network 3 and i = 39 gives Network 42, so the 42
 * values stay unique.
 */
const many = [...items, ...Array.from({ length: 40 }, (_, i) => ({ label: `Network ${i + 3}`, value: i + 3 }))]

const Inputs = () => {
  // InputExtension gets its error message as soon as this holds any text.
  const [text, setText] = useState('')
  // Starts at 1, which is ETH in both lists. Select offers values up to 42, so picking 5 there
  // hands the other two selects a value that none of their `items` has.
  const [network, setNetwork] = useState(1)
  // Spread last, so it wins over an earlier `value` or `onChangeText`. BaseTextInputCustom takes
  // its change handler inside `inputProps`, so it gets the two parts separately.
  const typed = { value: text, onChangeText: setText }
  return (
    <>
      <Sample name="TextInput: clearable, side views, older look, read-only">
        <TextInput label="To" placeholder="Address" clearable prependView={<Text>right</Text>} {...typed} />
        <TextInput
          label="Memo"
          placeholder="Optional"
          appendView={<SearchIcon />}
          rightLabel={<Text>12</Text>}
          {...typed}
        />
        <TextInput label="Older" placeholder="Underlined" oldVersion {...typed} />
        <TextInput label="Fee" canEditable={false} defaultValue="0.0001" prependView={<Text>QIV</Text>} />
      </Sample>
      <Sample name="InputExtension">
        <InputExtension label="Wi-Fi" placeholder="Name" errorMessage={text && 'No such network'} {...typed} />
      </Sample>
      <Sample name="BaseTextInput">
        <BaseTextInput placeholder="Search coins" {...typed} />
        <BaseTextInput editable={false} value="read-only" />
      </Sample>
      <Sample name="BaseTextInputCustom, masked, InputWithMax">
        <BaseTextInputCustom value={text} inputProps={{ placeholder: 'Search', onChangeText: setText }} />
        <BaseTextInputCustom value={text} maskLabel inputProps={{ placeholder: 'Tap me', onChangeText: setText }} />
        <InputWithMax value={text} maxValue="12.5" onChangeText={setText} inputProps={{ placeholder: '0' }} />
      </Sample>
      <Sample name="SelectOption, SelectPicker, Select">
        <SelectOption label="Network" items={items} value={network} onChange={setNetwork} />
        <SelectPicker label="Network" items={items} value={network} onValueChange={setNetwork} />
        <Select items={many} defaultValue={network} onChangeText={setNetwork} style={{ marginTop: 20 }} />
      </Sample>
    </>
  )
}

export default Inputs
