import difference from 'lodash/difference'
import sample from 'lodash/sample'

/** Names that are proposed for a keychain. */
export const DEFAULT_KEYCHAIN_NAMES: readonly string[] = [
  'Acorn', 'Amber', 'Anchor', 'Apricot', 'Aspen', 'Aurora', 'Bamboo', 'Basil', 'Beacon', 'Birch',
  'Breeze', 'Canyon', 'Cedar', 'Cinder', 'Clover', 'Comet', 'Coral', 'Cricket', 'Dahlia', 'Delta',
  'Ember', 'Falcon', 'Fern', 'Fjord', 'Garnet', 'Ginger', 'Harbor', 'Hazel', 'Heron', 'Indigo',
  'Island', 'Ivory', 'Jade', 'Juniper', 'Kestrel', 'Lagoon', 'Lantern', 'Lilac', 'Lotus', 'Maple',
  'Meadow', 'Mint', 'Nectar', 'Nova', 'Oasis', 'Olive', 'Onyx', 'Opal', 'Orchid', 'Otter',
  'Pebble', 'Pepper', 'Pine', 'Plum', 'Quartz', 'Raven', 'Reef', 'River', 'Saffron', 'Sage',
  'Sparrow', 'Summit', 'Thistle', 'Thyme', 'Tulip', 'Velvet', 'Violet', 'Willow', 'Wren', 'Zephyr',
]

/** Proposes one of the names that aren't taken. Nothing when none is left, or when no name is taken at all. */
export const pickRandomName = ({ excludes = [] }: { excludes?: readonly string[] }): string | undefined =>
  excludes.length ? sample(difference(DEFAULT_KEYCHAIN_NAMES, excludes)) : undefined
