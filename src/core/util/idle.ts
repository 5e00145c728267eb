/** Resolves when the app has nothing more urgent to do, such as an animation. */
export const whenIdle = () =>
  new Promise<void>(done => {
    if (typeof requestIdleCallback === 'function') requestIdleCallback(() => done(), { timeout: 1000 })
    else setTimeout(done, 0)
  })
