import isEqual from 'lodash/isEqual'
import type { UnknownAction } from 'redux'
import { errorOf } from './fieldRules'

export type FormValues = Record<string, unknown>

export interface FormState {
  values: FormValues
  initial: FormValues
  /** Fields that have had the focus. */
  visited: Record<string, boolean>
  /** Fields that have lost the focus, or were shown when the form was submitted. */
  touched: Record<string, boolean>
  /** The first failing rule's text of each shown field that has one. */
  errors: Record<string, string>
  submitting: boolean
  /** False for a form that was written to but not drawn yet. */
  started: boolean
}

/** The named forms, from their first draw on. */
export type FormsState = Record<string, FormState>

declare module '@/utils/store/state' {
  interface RootState {
    form: FormsState
  }
}

const BLANK: FormState = {
  values: {},
  initial: {},
  visited: {},
  touched: {},
  errors: {},
  submitting: false,
  started: false,
}

type Change =
  | { type: 'FORM/INITIALIZE'; values: FormValues | undefined; keepDirty: boolean }
  | { type: 'FORM/DESTROY' }
  | { type: 'FORM/CHANGE'; field: string; value: unknown; error: string | undefined }
  | { type: 'FORM/FOCUS'; field: string }
  | { type: 'FORM/BLUR'; field: string }
  | { type: 'FORM/TOUCH'; fields: readonly string[] }
  | { type: 'FORM/RESET' }
  | { type: 'FORM/SET_ERROR'; field: string; error: string | undefined }
  | { type: 'FORM/SET_SUBMITTING'; submitting: boolean }

type FormAction = Change & { form: string }

/** Whether the user or a screen has changed the field; clearing an empty field changes nothing. */
export const isDirty = (value: unknown, initial: unknown): boolean => !isEqual(value ?? '', initial ?? '')

const withEntry = <Value>(record: Record<string, Value>, name: string, value: Value | undefined) => {
  if (record[name] === value) return record
  const { [name]: _, ...rest } = record
  return value === undefined ? rest : { ...rest, [name]: value }
}

const initialize = (state: FormState, values: FormValues | undefined, keepDirty: boolean): FormState => {
  // Without initial values the form keeps what was written to it before it was drawn.
  if (!values) return { ...state, started: true }
  const { submitting, errors } = state
  if (!keepDirty || !state.started) return { ...BLANK, values, initial: values, errors, submitting, started: true }
  const edited = Object.entries(state.values).filter(([name, value]) => isDirty(value, state.initial[name]))
  return { ...state, values: { ...values, ...Object.fromEntries(edited) }, initial: values }
}

const reduceForm = (state: FormState, action: FormAction): FormState => {
  switch (action.type) {
    case 'FORM/INITIALIZE':
      return initialize(state, action.values, action.keepDirty)
    case 'FORM/CHANGE': {
      const values = withEntry(state.values, action.field, action.value)
      const errors = withEntry(state.errors, action.field, action.error)
      return values === state.values && errors === state.errors ? state : { ...state, values, errors }
    }
    case 'FORM/FOCUS':
      return state.visited[action.field] ? state : { ...state, visited: { ...state.visited, [action.field]: true } }
    case 'FORM/BLUR':
      return state.touched[action.field] ? state : { ...state, touched: { ...state.touched, [action.field]: true } }
    case 'FORM/TOUCH':
      return { ...state, touched: { ...state.touched, ...Object.fromEntries(action.fields.map(name => [name, true])) } }
    case 'FORM/RESET':
      return { ...state, values: state.initial, visited: {}, touched: {} }
    case 'FORM/SET_ERROR':
      return { ...state, errors: withEntry(state.errors, action.field, action.error) }
    case 'FORM/SET_SUBMITTING':
      return { ...state, submitting: action.submitting }
    default:
      return state
  }
}

const isFormAction = (action: UnknownAction): action is FormAction & UnknownAction => action.type.startsWith('FORM/')

export const formReducer = (forms: FormsState = {}, action: UnknownAction): FormsState => {
  if (!isFormAction(action)) return forms
  const state = forms[action.form]
  if (action.type === 'FORM/DESTROY') {
    const { [action.form]: _, ...rest } = forms
    return state ? rest : forms
  }
  // Late news of a form that is gone must not bring it back.
  if (!state && action.type !== 'FORM/INITIALIZE' && action.type !== 'FORM/CHANGE') return forms
  const next = reduceForm(state ?? BLANK, action)
  return next === state ? forms : { ...forms, [action.form]: next }
}

const of = <Made extends Change>(form: string, change: Made) => ({ ...change, form })

/** Puts a value into a field, as typing does. Its rules run at once, so the form's validity is right in the next line. */
export const change = (form: string, field: string, value: unknown) =>
  of(form, { type: 'FORM/CHANGE', field, value, error: errorOf(form, field, value) })

/** Marks the field visited, so that it shows its error. Moves no cursor. */
export const focus = (form: string, field: string) => of(form, { type: 'FORM/FOCUS', field })

export const blur = (form: string, field: string) => of(form, { type: 'FORM/BLUR', field })

/** Back to the initial values, as if nobody had been there. */
export const reset = (form: string) => of(form, { type: 'FORM/RESET' })

/** Used by the form and its fields themselves. */
export const lifecycle = {
  initialize: (form: string, values: FormValues | undefined, keepDirty = false) =>
    of(form, { type: 'FORM/INITIALIZE', values, keepDirty }),
  destroy: (form: string) => of(form, { type: 'FORM/DESTROY' }),
  touch: (form: string, fields: readonly string[]) => of(form, { type: 'FORM/TOUCH', fields }),
  setError: (form: string, field: string, error: string | undefined) =>
    of(form, { type: 'FORM/SET_ERROR', field, error }),
  setSubmitting: (form: string, submitting: boolean) => of(form, { type: 'FORM/SET_SUBMITTING', submitting }),
}
