const Base = require('@react-native/jest-preset/jest/react-native-env')

// Node takes longer to free a worker's heap than Jest waits for it. One that has nothing left to do skips that.
if (process.send) process.once('beforeExit', () => process.exit())

/** A test file is one life of the app: timers that run until a phone ends its process end with the file. */
module.exports = class extends Base {
  timers = []

  async setup() {
    await super.setup()
    for (const name of ['setTimeout', 'setInterval']) {
      const start = this.global[name]
      this.global[name] = (...given) => {
        const timer = start(...given)
        this.timers.push(timer)
        return timer
      }
    }
  }

  async teardown() {
    for (const timer of this.timers) clearTimeout(timer)
    await super.teardown()
  }
}
