/** The trade's calculators and steps tell the user nothing: a failure is a line on the console and no result. */
export const guarded =
  <Args extends unknown[], Result>(line: string, run: (...args: Args) => Result) =>
  (...args: Args): Result | undefined => {
    try {
      return run(...args)
    } catch (error) {
      console.debug(line, error)
      return undefined
    }
  }
