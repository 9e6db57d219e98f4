import { allCountries } from 'country-region-data'
import deburr from 'lodash/deburr'
import sortBy from 'lodash/sortBy'

export interface Country {
  value: string
  countryShortCode: string
  /** Never empty: a territory without subdivisions is its own region. */
  regions: readonly { value: string; shortCode?: string }[]
}

const countries = allCountries.map(([value, countryShortCode, regions]): Country => ({
  value,
  countryShortCode,
  // The package writes a missing code as the text "undefined".
  regions: regions.map(([name, code]) => (code === 'undefined' ? { value: name } : { value: name, shortCode: code })),
}))

/** The package lists it under Norway alone. */
const SVALBARD: Country = {
  value: 'Svalbard and Jan Mayen',
  countryShortCode: 'SJ',
  regions: [{ value: 'Svalbard and Jan Mayen' }],
}

/** The United States, then all others by name, whatever their case and accents. */
export const COUNTRY_REGIONS: readonly Country[] = sortBy([...countries, SVALBARD], ({ value, countryShortCode }) =>
  countryShortCode === 'US' ? '' : deburr(value).toLowerCase(),
)
