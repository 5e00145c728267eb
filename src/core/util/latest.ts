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

/**
 * For readings of one thing that may overlap: `const isNews = readings.begin()` tells when its answer is there whether
 * nothing newer is known. Of a reading that began earlier, an answer still counts where the later one got none.
 */
export function overlappingReadings() {
  let begun = 0
  let known = 0
  return {
    begin() {
      begun += 1
      const mine = begun
      return () => {
        const isNews = mine > known
        if (isNews) known = mine
        return isNews
      }
    },
    /** The thing has been changed: what is being read is out of date. */
    outdate() {
      known = begun
    },
  }
}
