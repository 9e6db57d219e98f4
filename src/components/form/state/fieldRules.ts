/** Gives the text of an error, or nothing when the value passes. A field may have no value yet. */
export type ValidationRule<Value = unknown> = (value: Value | undefined) => string | undefined | null | void

export type Validate<Value = unknown> =
  ValidationRule<Value> | readonly (ValidationRule<Value> | undefined | null | false)[]

/** The first failing rule speaks. */
export const firstError = (validate: Validate | undefined, value: unknown): string | undefined => {
  const rules = typeof validate === 'function' ? [validate] : (validate ?? [])
  for (const rule of rules) {
    const error = rule && rule(value)
    if (error) return error
  }
  return undefined
}

/** The rules of the fields on screen, by form and field. The store can't hold functions. */
const shown = new Map<string, Map<string, Validate | undefined>>()

export const showRules = (form: string, field: string, validate: Validate | undefined): void => {
  const fields = shown.get(form) ?? new Map()
  shown.set(form, fields.set(field, validate))
}

export const hideRules = (form: string, field: string): void => {
  shown.get(form)?.delete(field)
}

export const shownFields = (form: string): string[] => [...(shown.get(form)?.keys() ?? [])]

export const errorOf = (form: string, field: string, value: unknown): string | undefined =>
  firstError(shown.get(form)?.get(field), value)
