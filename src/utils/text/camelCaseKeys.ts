import camelCase from 'lodash/camelCase'
import isPlainObject from 'lodash/isPlainObject'

const IS_CAMEL_CASE = /^[a-z]+([A-Z][a-z]+)*$/

// The stored profile is read at every start, and the converter's first call is slow: it compiles a huge pattern.
const nameOf = (key: string) => (IS_CAMEL_CASE.test(key) ? key : camelCase(key))

/**
 * A copy whose keys, and those of all records inside it, are in lower camel case: "ListUserNews" becomes
 * `listUserNews`, "ID" becomes `id`. Keys that are so already stay.
 */
export const camelCaseKeys = <Converted = Record<string, unknown>>(value: unknown): Converted => {
  if (Array.isArray(value)) return value.map(item => camelCaseKeys(item)) as Converted
  if (!isPlainObject(value)) return value as Converted
  const entries = Object.entries(value as object).map(([key, inner]) => [nameOf(key), camelCaseKeys(inner)])
  return Object.fromEntries(entries) as Converted
}
