/** The lists of the Markets tab; the choice is kept in the settings. */
export const MarketTabs = { ALL: 'all', FAVORITE: 'favorite' } as const
