/** Help pages. An entry is what the route "Helper" is opened with. */
export const HELPER_CONSTANT = {
  PROVIDE: {
    title: 'Length of term',
    contents: [
      {
        content:
          'Choose instant access to withdraw your funds at any time for free. Otherwise, pick a fixed term to get our best rates.',
      },
    ],
  },
} as const
