/**
 * Holds one fixed sentence, which carries no failure code.
 */
export const UNREADABLE_ANSWER = 'The service gave an answer that the app can’t read. Please try again later.'
