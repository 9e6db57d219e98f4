/** Refuses a request that lacks one of the named values, before anything is sent. */
export const required = <Request extends object>(request: Request, ...names: (keyof Request & string)[]): void => {
  const missing = names.find(name => request[name] === undefined || request[name] === null || request[name] === '')
  if (missing) throw new Error(`Missing ${missing}`)
}
