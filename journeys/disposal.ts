// Jest's environment lacks the two symbols that the browser driver needs to click inside a frame.
// Imported before the driver, which looks for them as it loads.
for (const name of ['dispose', 'asyncDispose'] as const) {
  if (!Symbol[name]) Object.defineProperty(Symbol, name, { value: Symbol.for(`Symbol.${name}`) })
}

export {}
