// A browser has all that the app's packages expect.
export {}
