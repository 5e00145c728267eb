import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import { onReturn } from '@/core/util/onReturn'

const OLD_MS = 3_600_000

/** From an hour before, or from another day. */
const isOutdated = (time: number, now = Date.now()) =>
  Math.abs(now - time) >= OLD_MS || new Date(time).toDateString() !== new Date(now).toDateString()

export const firstLoads = {
  /** What the tab shows loads anew with each. */
  round: 0,
  /** What was loaded in an earlier one is out of date, and better not shown than taken for today's. */
  edition: 0,
}

/** Loads of a home tab, a client's or a broker's: at a pull, and when the user returns to content that is out of date. */
export function useHomeLoads() {
  const [loads, setLoads] = useState(firstLoads)
  const loadedAt = useRef(Date.now())
  const load = useCallback(() => {
    const isNewEdition = isOutdated(loadedAt.current)
    loadedAt.current = Date.now()
    setLoads(({ round, edition }) => ({ round: round + 1, edition: edition + Number(isNewEdition) }))
  }, [])
  useFocusEffect(
    useCallback(() => {
      const look = () => isOutdated(loadedAt.current) && load()
      look()
      return onReturn(look)
    }, [load]),
  )
  return { loads, reload: load }
}
