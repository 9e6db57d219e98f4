/** The props by which interface tests find a control; they also label it. */
export const generateTestId = (label: string) => ({ accessibilityLabel: label, testID: label })
