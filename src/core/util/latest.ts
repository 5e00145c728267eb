/** Numbers the steps of one caller: `const isLatest = steps.next()` tells later whether a newer one has begun. */
export function numbered() {
  let newest = 0
  return {
    next() {
      newest += 1
      const mine = newest
      return () => mine === newest
    },
    /** Nothing that has begun counts any more. */
    end() {
      newest += 1
    },
  }
}
