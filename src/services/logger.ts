interface Logger {
  log: (...details: unknown[]) => Logger
  logDev: (...details: unknown[]) => Logger
}

/** The log of the core services. It is silent; to switch it on, write to the console here, never secrets. */
export const logger: Logger = {
  log: () => logger,
  logDev: () => logger,
}
