/** How both tabs of the keychain screen scroll. */
export const scrollArea = {
  showsVerticalScrollIndicator: false,
  style: { paddingHorizontal: 0, paddingTop: 24 },
} as const
