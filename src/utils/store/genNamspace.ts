/** Makes the action types of a slice: `genNamspace('account')('set')` is "ACCOUNT/SET". */
export const genNamspace = (namespace: string) => {
  if (namespace === undefined) throw new Error('namespace is required!')
  return (type: string): string => {
    if (type === undefined) throw new Error('type is required!')
    return `${namespace ?? ''}/${type ?? ''}`.toUpperCase()
  }
}
