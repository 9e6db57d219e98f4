/** The outside wallet's user said no. */
export const isUserRefusal = (error: unknown): boolean => error instanceof Error && /user rejected/i.test(error.message)
