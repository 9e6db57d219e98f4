/** A native module of which the runs need only these members. Whatever else the app calls there does nothing. */
export const quiet = (members: object = {}): object =>
  new Proxy(members, {
    get: (_, name) => {
      if (typeof name !== 'string' || name in members) return members[name as keyof typeof members]
      // Asked for by whoever wants to know what kind of thing this is.
      if (/^(then|toJSON|\$\$typeof|__esModule)$|^_/.test(name)) return undefined
      if (name === 'getConstants') return () => members
      if (/^[A-Z]/.test(name)) return class {}
      return name.endsWith('Async') ? () => Promise.resolve() : () => undefined
    },
  })
