export type Separator = '.' | ','

/** The user's choice between a decimal point and a decimal comma; the other sign groups the digits. */
let decimalSeparator: Separator = '.'

export const getDecimalSeparator = (): Separator => decimalSeparator

export const getGroupSeparator = (): Separator => (decimalSeparator === '.' ? ',' : '.')

/** For this run only; `separatorSettings` also stores the choice. */
export const applyDecimalSeparator = (separator: Separator): void => {
  decimalSeparator = separator
}
