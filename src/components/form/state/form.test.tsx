/*
 * Drives forms built by createForm through rendered inputs and through actions sent straight to a
 * real Redux store, then checks both the screen and the store. The module-level `store` links the
 * two sides: `draw` hands it to the Provider, and the tests read it back through the selectors.
 * Field rules and the count of mounted forms live in module maps outside that store, so a new
 * store doesn't clear them; tests sharing the name FORM rely on the previous tree being unmounted.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Profiler, StrictMode, type ReactNode } from 'react'
import { Pressable, Text, TextInput } from 'react-native'
import { Provider } from 'react-redux'
import { applyMiddleware, combineReducers, legacy_createStore } from 'redux'
import { thunk } from 'redux-thunk'
import type { RootState } from '@/utils/store/state'
import { createForm } from './createForm'
import Field, { type FieldInput, type FieldMeta } from './Field'
import { selectFieldValue, selectFormErrors, selectFormValues, selectIsFormValid } from './formSelectors'
import { change, focus, formReducer, reset } from './formSlice'

const FORM = 'formSend'

/**
 * Thunk is required because submitForm returns a function instead of a plain action. The state
 * holds nothing but `form`, so the cast to RootState suits selectors that read no other slice.
 */
const makeStore = () =>
  legacy_createStore(combineReducers({ form: formReducer }), applyMiddleware(thunk)) as unknown as {
    dispatch: (action: object) => void
    getState: () => RootState
  }
let store = makeStore()
beforeEach(() => {
  store = makeStore()
})

/**
 * StrictMode runs mount effects twice in development: the keeper's count goes 1, 0, 1, so the
 * state is destroyed and must be initialized again. `redraw` repeats the same wrappers, so React
 * updates the tree instead of remounting it.
 */
const draw = (children: ReactNode) => {
  const wrap = (content: ReactNode) => (
    <StrictMode>
      <Provider store={store as never}>{content}</Provider>
    </StrictMode>
  )
  const drawn = render(wrap(children))
  return { ...drawn, redraw: (content: ReactNode) => drawn.rerender(wrap(content)) }
}

const required = (value: unknown) => (value ? undefined : 'Required')
/**
 * An absent value becomes NaN and fails, whereas '' becomes 0 and passes any positive limit.
 */
const below =
  (limit: number) =>
  (value: unknown): string | undefined =>
    Number(value) < limit ? undefined : 'Too much'

interface InputProps {
  input: FieldInput<string>
  meta?: FieldMeta
  label?: string
}
/**
 * The error needs `touched`, so a field that was never left or submitted shows none. The fallback
 * to '' keeps the input controlled while the store has no value.
 */
const Input = ({ input, meta, label }: InputProps) => (
  <>
    <TextInput
      accessibilityLabel={label ?? input.name}
      value={input.value ?? ''}
      onChangeText={input.onChange}
      onFocus={input.onFocus}
      onBlur={input.onBlur}
    />
    {meta?.touched && meta.error && <Text>{`${input.name}: ${meta.error}`}</Text>}
  </>
)

const type = (name: string, text: string) => fireEvent.changeText(screen.getByLabelText(name), text)
const valid = () => selectIsFormValid(store.getState(), FORM)

test('a submission runs with valid values only, and once at a time', async () => {
  const Form = createForm(FORM, { initialValues: { amount: '', memo: 'hi' } })
  // Each call of `send` puts its own resolver here, which keeps the submission pending until the
  // test ends it.
  let finish = (_: string) => {}
  const send = jest.fn(() => new Promise<string>(resolve => (finish = resolve)))
  draw(
    <Form>
      {({ handleSubmit, submitting }) => (
        <>
          <Field name="amount" component={Input} validate={[required, below(10)]} />
          <Field name="memo" component={Input} />
          <Pressable onPress={() => void handleSubmit(send)()}>
            <Text>{submitting ? 'Sending' : 'Send'}</Text>
          </Pressable>
        </>
      )}
    </Form>,
  )
  fireEvent.press(screen.getByText('Send'))
  expect(send).not.toHaveBeenCalled()
  screen.getByText('amount: Required')

  // The failed press has already marked the field touched, so this error appears without a blur.
  type('amount', '20')
  screen.getByText('amount: Too much')
  type('amount', '5')
  fireEvent.press(screen.getByText('Send'))
  fireEvent.press(screen.getByText('Sending'))
  // Comparing the whole call list proves that the second press was ignored, and that the untouched
  // memo is sent too.
  expect(send.mock.calls).toEqual([[{ amount: '5', memo: 'hi' }]])
  // Awaiting act lets the promise callback that clears `submitting` run before the label is
  // sought.
  await act(async () => finish('done'))
  screen.getByText('Send')
})

test('validity follows a change at once, and rules that change', () => {
  const Form = createForm(FORM)
  const form = (limit: number) => (
    <Form>
      <Field name="amount" component={Input} validate={[below(limit)]} />
    </Form>
  )
  const { redraw } = draw(form(10))
  // Both checks run before act flushes the renders, so validity must come from the dispatched
  // change itself, not from an effect.
  act(() => {
    store.dispatch(change(FORM, 'amount', '20'))
    expect(valid()).toBe(false)
    store.dispatch(change(FORM, 'amount', '5'))
    expect(valid()).toBe(true)
  })
  // The value is still '5', which passed below 10 and fails below 3 without any new change.
  redraw(form(3))
  expect(selectFormErrors(store.getState(), FORM)).toEqual({ amount: 'Too much' })
  redraw(<Form>{null}</Form>)
  expect(valid()).toBe(true)
})

test('typing in one field redraws that field only', () => {
  const Form = createForm(FORM, { initialValues: { a: '', b: '' } })
  const redraws: string[] = []
  const Counted = (props: InputProps) => (
    <Profiler id={props.input.name!} onRender={id => redraws.push(id)}>
      <Input {...props} />
    </Profiler>
  )
  const drawForm = jest.fn(() => (
    <>
      <Field name="a" component={Counted} />
      <Field name="b" component={Counted} />
    </>
  ))
  draw(<Form>{drawForm}</Form>)
  // Empties the same array that Counted pushes to, dropping the renders from mounting.
  redraws.length = 0
  drawForm.mockClear()
  type('a', '1')
  expect(redraws).toEqual(['a'])
  // The form subscribes to `submitting` and `valid`, and typing '1' alters neither.
  expect(drawForm).not.toHaveBeenCalled()
})

test('edited values survive new initial values only when asked to', () => {
  const Form = createForm(FORM, { enableReinitialize: true })
  const form = (name: string, keep: boolean) => (
    <Form initialValues={{ name, symbol: name }} keepDirtyOnReinitialize={keep}>
      <Field name="name" component={Input} />
      <Field name="symbol" component={Input} />
    </Form>
  )
  const values = () => selectFormValues(store.getState(), FORM)
  const { redraw } = draw(form('A', true))
  type('name', 'edited')
  // 'edited' differs from its initial 'A' and stays; symbol still equals 'A', so it follows to
  // 'B'.
  redraw(form('B', true))
  expect(values()).toEqual({ name: 'edited', symbol: 'B' })
  redraw(form('C', false))
  expect(values()).toEqual({ name: 'C', symbol: 'C' })
})

test('the state goes with the last form of its name, unless it is to stay', () => {
  const Form = createForm(FORM, { initialValues: { a: 'first' } })
  const value = () => selectFieldValue(store.getState(), FORM, 'a')
  const field = <Field name="a" component={Input} />
  const { redraw } = draw([<Form key="1">{field}</Form>, <Form key="2">{field}</Form>])
  act(() => store.dispatch(change(FORM, 'a', 'typed')))
  // The stable key keeps the first form mounted; the count falls from 2 to 1, so nothing is
  // destroyed.
  redraw([<Form key="1">{field}</Form>])
  expect(value()).toBe('typed')
  redraw(null)
  expect(store.getState().form).toEqual({})

  // A change may create state before any form is drawn, but that state isn't started, so the
  // initial values replace it at the first draw.
  store.dispatch(change(FORM, 'a', 'left over'))
  redraw(<Form destroyOnUnmount={false}>{field}</Form>)
  expect(value()).toBe('first')
  type('a', 'kept')
  redraw(null)
  redraw(<Form destroyOnUnmount={false}>{field}</Form>)
  expect(value()).toBe('kept')
})

test('reports changes, and reset undoes them with all marks', () => {
  const onChange = jest.fn()
  const onField = jest.fn()
  const Form = createForm<{ coin: string }>(FORM, { initialValues: { a: '1' }, onChange })
  draw(
    <Form coin="QIV">
      <Field name="a" component={Input} validate={required} onChange={onField} />
    </Form>,
  )
  // The listener sees undefined until the form has started, so filling in the initial values is
  // not reported.
  expect(onChange).not.toHaveBeenCalled()
  type('a', '')
  expect(onField).toHaveBeenCalledWith('')
  expect(onChange).toHaveBeenCalledWith({ a: '' }, expect.any(Function), { coin: 'QIV' }, { a: '1' })
  // Focus comes first to give reset a mark to clear. The reset case leaves `errors` as they are,
  // so 'Required' has to be removed by a separate action once the value is '1' again.
  act(() => {
    store.dispatch(focus(FORM, 'a'))
    store.dispatch(reset(FORM))
  })
  expect(store.getState().form[FORM]).toMatchObject({ values: { a: '1' }, visited: {}, touched: {}, errors: {} })
})
