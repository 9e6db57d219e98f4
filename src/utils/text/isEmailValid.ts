/**
 * Joins text pieces into one pattern anchored at both ends, so surrounding spaces fail.
 */
const LOCAL_RUN = '[^<>()\\[\\]\\\\.,;:\\s@"]+'
const LOCAL = `(?:${LOCAL_RUN}(?:\\.${LOCAL_RUN})*|".+")`
/**
 * A named domain needs a dot and a final label of two letters: "b.c" fails, "b.co" passes.
 */
const DOMAIN = '(?:\\[\\d{1,3}(?:\\.\\d{1,3}){3}\\]|(?:[a-zA-Z\\d-]+\\.)+[a-zA-Z]{2,})'
const EMAIL = new RegExp(`^${LOCAL}@${DOMAIN}$`)

export const isEmailValid = (text: string): boolean => EMAIL.test(text)
