/** An answer that comes when the test gives it. */
export const later = <Value = void>() => {
  let give!: (value: Value) => void
  const promise = new Promise<Value>(resolve => (give = resolve))
  return { promise, give }
}
