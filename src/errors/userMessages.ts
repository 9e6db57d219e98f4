/**
 * Where the failure handler's messages go. The toast service, which stands above the errors,
 * puts itself here when it is loaded; before that there is nothing on screen to show them.
 */
export const userMessages: Record<
  'showError' | 'showWarning',
  (message: string, options?: { duration: number }) => void
> = {
  showError: () => {},
  showWarning: () => {},
}
