/** A route's parameter as a page's address: a push message can put anything there. */
export const addressOf = (parameter: unknown): string => (typeof parameter === 'string' ? parameter : '')
