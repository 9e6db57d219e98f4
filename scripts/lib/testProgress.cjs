// Jest's reporter in `npm test`: tells a failed file at once, and how far the step is at each tenth of its files.
module.exports = class {
  done = 0

  onTestResult(_test, { testFilePath, failureMessage }, { numTotalTestSuites: all }) {
    if (failureMessage) console.log(`${testFilePath}\n${failureMessage}`)
    const tenthsBefore = Math.floor((this.done * 10) / all)
    this.done++
    // The step tells its end itself.
    if (this.done < all && Math.floor((this.done * 10) / all) > tenthsBefore)
      console.log(`${process.env.TEST_STEP.padEnd(9)} ${this.done} of ${all} test files`)
  }
}
