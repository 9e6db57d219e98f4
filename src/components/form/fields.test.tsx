/*
 * Draws the fields as a screen would, in a form over a real store with only the form's reducer,
 * and checks both what the user sees and what the store holds. Each test gets a store of its own
 * from drawStore, with one helper that writes a value past the control and one that reads it back.
 * The scanner is a mock, and each test that scans decides what it delivers.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { combineReducers, legacy_createStore } from 'redux'
import { openQrScanner } from '@/components/scanner/openQrScanner'
import { MESSAGES } from '@/constants/messages'
import { navigationService } from '@/services/navigationService'
import { defaultAccount } from '@/utils/store/defaultAccount'
import type { RootState } from '@/utils/store/state'
import { CheckboxField, createForm, Field, InputField, InputMaxValueField, InputQRField, RFBaseInput } from './index'
import SelectFee from './SelectFee'
import { selectFieldValue } from './state/formSelectors'
import { change, formReducer } from './state/formSlice'

// Jest lifts these calls above the imports, so the fields already load with the replacements.
jest.mock('chain-sdk', () => ({}))
jest.mock('@/components/scanner/openQrScanner', () => ({ openQrScanner: jest.fn() }))

const FORM = 'formTest'
/**
 * 0x and 40 hex digits, in mixed case so that a lost capital would fail the comparison.
 */
const ADDRESS = `0x${'aB'.repeat(20)}`
const Form = createForm(FORM)
const drawStore = (children: ReactNode) => {
  const store = legacy_createStore(combineReducers({ form: formReducer }))
  render(<Provider store={store}>{children}</Provider>)
  // The act call lets the fields redraw before the next check looks at the screen.
  return {
    change: (field: string, value: unknown) => act(() => void store.dispatch(change(FORM, field, value))),
    value: (field: string) => selectFieldValue<unknown>(store.getState() as unknown as RootState, FORM, field),
  }
}

test('one rule decides when a field shows its error and its warning', () => {
  const required = (value: unknown) => (value ? undefined : 'Required')
  const { change } = drawStore(
    <Form>
      <Field name="focused" component={InputField} label="Focused" validate={required} warning="Check it" />
      <Field name="set" component={InputField} label="Set" validate={[value => value && 'Wrong']} warning="Mind it" />
    </Form>,
  )
  // The rule already fails for the missing value, but a field nobody has visited stays silent.
  expect(screen.queryByText('Required')).toBeNull()
  fireEvent(screen.getByLabelText('Focused'), 'focus')
  screen.getByText('Required')
  // While there is an error, it takes the warning's place.
  expect(screen.queryByText('Check it')).toBeNull()
  fireEvent.changeText(screen.getByLabelText('Focused'), 'x')
  screen.getByText('Check it')

  // Written straight to the store, without focus: the value differs from the initial one, and that
  // alone is enough to show the error.
  change('set', 'x')
  screen.getByText('Wrong')
  // The rule passes again, yet the warning stays hidden because this field was never visited or
  // touched.
  change('set', '')
  expect(screen.queryByText('Mind it')).toBeNull()
})

test.each([
  ['quorlan:12Abc?amount=1', true, '12Abc'],
  ['quorlan:12Abc?amount=1', false, '12Abc?amount=1'],
  ['a:b:c', false, 'b:c'],
  [' 12 Abc\n', true, '12Abc'],
  ['', true, ''],
  [`ethereum:${ADDRESS}@1`, true, ADDRESS],
  [`ethereum:${ADDRESS}@0x1?value=1`, true, ADDRESS],
  // The coin's contract, where whatever arrives is lost: it must stay no address.
  [`ethereum:${ADDRESS}@1/transfer?address=0x1`, true, `${ADDRESS}@1/transfer`],
  [`ethereum:${ADDRESS}@10`, true, `${ADDRESS}@10`],
])('a scanned %j, address alone: %s', (code, shouldStandardized, expected) => {
  // The mock delivers the code at once, during the press, so the store can be read right after it.
  jest.mocked(openQrScanner).mockImplementation(onScan => onScan(code))
  // The earlier value shows that an empty scan also overwrites the field.
  const { value } = drawStore(
    <Form initialValues={{ to: 'before' }}>
      <Field name="to" component={InputQRField} shouldStandardized={shouldStandardized} />
    </Form>,
  )
  fireEvent.press(screen.getByLabelText('Scan a QR code'))
  expect(value('to')).toBe(expected)
})

// Without Field there is no meta and no store: the value comes from the plain property, and the
// scan reaches the given onChange, here without its scheme.
test('a scan also reaches a field outside a form', () => {
  jest.mocked(openQrScanner).mockImplementation(onScan => onScan('node:7'))
  const onChange = jest.fn()
  drawStore(<InputQRField label="QR Code" value="6" input={{ onChange }} />)
  expect(screen.getByLabelText('QR Code').props.value).toBe('6')
  fireEvent.press(screen.getByLabelText('Scan a QR code'))
  expect(onChange).toHaveBeenCalledWith('7')
})

test('the maximum and the tick are the screen’s business', () => {
  const onPressMax = jest.fn()
  const onPress = jest.fn()
  const { change, value } = drawStore(
    <Form>
      <Field name="amount" component={InputMaxValueField} componentProps={{ onPressMax }} />
      <Field name="agreed" component={CheckboxField} title="I agree" onPress={onPress} />
    </Form>,
  )
  fireEvent.press(screen.getByTestId('max-button'))
  fireEvent.press(screen.getByText('I agree'))
  change('agreed', 'true')
  fireEvent.press(screen.getByText('I agree'))
  expect(onPressMax).toHaveBeenCalledTimes(1)
  // The checkbox passes on its state from before the press: false while unset, true once the form
  // holds the text "true".
  expect(onPress.mock.calls).toEqual([[false], [true]])
  // Neither press writes to the form; the text "true" is there only because of the change call
  // above.
  expect([value('amount'), value('agreed')]).toEqual([undefined, 'true'])
})

// Covers three locks: an input without editableInput, a list without canSelected, and a selectable
// list whose one coin is already chosen.
test('read-only inputs stay so', () => {
  const onChangeTypeFee = jest.fn()
  const types = [
    { tokenId: '1', symbol: 'QIV', actived: true },
    { tokenId: '2', symbol: 'ETH', actived: false },
  ]
  drawStore(
    <Form>
      <Field name="rate" component={RFBaseInput} placeholder="Rate" />
      <SelectFee types={types} onChangeTypeFee={onChangeTypeFee} />
      <SelectFee types={types.slice(0, 1)} onChangeTypeFee={onChangeTypeFee} canSelected />
    </Form>,
  )
  expect(screen.getByPlaceholderText('Rate').props.editable).toBe(false)
  // Finds three coins, two from the first list and one from the second.
  for (const symbol of screen.getAllByText(/QIV|ETH/)) fireEvent.press(symbol)
  expect(onChangeTypeFee).not.toHaveBeenCalled()
})

// In the first row another sentence replaces the whole error; in the second the message stays and
// the hint is added after it.
test.each([
  [
    'Sorry. Please top up enough QIV to cover the fee.',
    'Not enough coin to spend, please get some QIV at Faucet tab in home screen.',
  ],
  [
    `1 of 3 was sent. ${MESSAGES.NOT_ENOUGH_NETWORK_FEE}`,
    `1 of 3 was sent. ${MESSAGES.NOT_ENOUGH_NETWORK_FEE} You can get some at the Faucet.`,
  ],
])('an error about missing QIV leads to the faucet: %s', (error, shown) => {
  // The account's address ends up in the page's url, which is why the last check looks for 12Pay
  // at its end.
  defaultAccount.of = () => ({ paymentAddress: '12Pay' })
  const navigate = jest.spyOn(navigationService, 'navigate').mockImplementation()
  const { change } = drawStore(
    <Form>
      <Field name="fee" component={InputField} validate={value => value && error} />
    </Form>,
  )
  change('fee', '1')
  expect(screen.getByText(/get some/)).toHaveTextContent(shown)
  // An exact text matches the link itself, not the sentence around it.
  fireEvent.press(screen.getByText('Faucet'))
  expect(navigate).toHaveBeenCalledWith('WebView', { url: expect.stringMatching(/\/address=12Pay$/) })
})
