type Handler = (error: unknown, isFatal?: boolean) => void

interface ErrorUtils {
  getGlobalHandler: () => Handler
  setGlobalHandler: (handler: Handler) => void
}

/** Also tells `listener` of errors that nothing caught. Gives back what ends that. Browsers have no such hook. */
export const onToolkitError = (listener: (message: string) => void): (() => void) => {
  const { ErrorUtils: toolkit } = globalThis as { ErrorUtils?: ErrorUtils }
  if (!toolkit) return () => {}
  const usual = toolkit.getGlobalHandler()
  toolkit.setGlobalHandler((error, isFatal) => {
    listener(error instanceof Error ? error.message : String(error))
    usual(error, isFatal)
  })
  return () => toolkit.setGlobalHandler(usual)
}
