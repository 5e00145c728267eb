// The gateway's clock: it starts with the first notification that tells the time, and goes on by the time that passes.
import { holder } from '@/core/state/holder'

/** Epoch milliseconds; 0 until the gateway has told the time. */
export const socketInitTimeStore = holder(() => ({ utc: 0 }))

/** Redraws every second. */
export const useTime = () => ({ socketTimeUTC: socketInitTimeStore(({ utc }) => utc) })

/** The gateway's times come as epoch milliseconds, as a number or a text, or as an ISO text. */
const instantOf = (time: unknown) => Number(time) || (typeof time === 'string' ? new Date(time).getTime() : 0) || 0

let ticking: ReturnType<typeof setInterval> | undefined

export function startClock(msgTime: unknown) {
  const start = instantOf(msgTime)
  if (ticking || !start) return
  const since = Date.now()
  const tick = () => socketInitTimeStore.setState({ utc: start + Date.now() - since })
  tick()
  ticking = setInterval(tick, 1000)
}

export function stopClock() {
  clearInterval(ticking)
  ticking = undefined
}
