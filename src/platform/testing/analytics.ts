/**
 * Keeps logged events in memory, in the order of the calls.
 */
export const loggedEvents: { name: string; parameters: Record<string, unknown> }[] = []

export const logEvent: typeof import('../analytics').logEvent = async (name, parameters) => {
  loggedEvents.push({ name, parameters })
}
