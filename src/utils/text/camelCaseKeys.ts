import camelCase from 'lodash/camelCase'
import isPlainObject from 'lodash/isPlainObject'

/**
 * A copy whose keys, and those of all records inside it, are in lower camel case: "ListUserNews" becomes
 * `listUserNews`, "ID" becomes `id`. Keys that are so already stay.
 */
export const camelCaseKeys = <Converted = Record<string, unknown>>(value: unknown): Converted => {
  if (Array.isArray(value)) return value.map(item => camelCaseKeys(item)) as Converted
  if (!isPlainObject(value)) return value as Converted
  const entries = Object.entries(value as object).map(([key, inner]) => [camelCase(key), camelCaseKeys(inner)])
  return Object.fromEntries(entries) as Converted
}
