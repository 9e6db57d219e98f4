/** The one form that holds the search text of all headers, and its field. */
export const searchBoxConfig = { form: 'searchFormHeader', searchBox: 'search' } as const
