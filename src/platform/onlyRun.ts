/**
 * Ends once this run of the app is the only one on the stored data: two would save over each other's
 * keychains. `onWait` is called when another run is in the way. A phone runs an app once.
 */
export const onlyRun = async (_onWait: () => void): Promise<void> => {}
