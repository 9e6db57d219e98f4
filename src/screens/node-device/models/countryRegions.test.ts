import { COUNTRY_REGIONS } from './countryRegions'

const names = COUNTRY_REGIONS.map(({ value }) => value)
const regionsOf = (name: string) => COUNTRY_REGIONS[names.indexOf(name)]!.regions
const isDistinct = (texts: string[]) => new Set(texts).size === texts.length

test('the United States come first, and the others by name without regard to accents', () => {
  expect(names.slice(0, 4)).toEqual(['United States', 'Afghanistan', 'Åland Islands', 'Albania'])
  expect(names[names.indexOf('Costa Rica') + 1]).toBe("Côte d'Ivoire, Republic of")
  expect(names[names.indexOf('Estonia') + 1]).toBe('Eswatini')
})

test('the picker can key its lines by name, and every country has a first region', () => {
  expect(isDistinct(names)).toBe(true)
  expect(isDistinct(COUNTRY_REGIONS.map(country => country.countryShortCode))).toBe(true)
  expect(COUNTRY_REGIONS.filter(({ regions }) => !regions[0] || !isDistinct(regions.map(r => r.value)))).toEqual([])
  expect([regionsOf('United States').length, regionsOf('United States')[0]]).toEqual([
    62,
    { value: 'Alabama', shortCode: 'AL' },
  ])
  for (const name of ['Guam', 'Svalbard and Jan Mayen']) expect(regionsOf(name)).toEqual([{ value: name }])
})
