import { systemContextStore } from '@/core/state'
import { holder } from '@/core/state/holder'

/** No job keeps the user from the app for longer; a run that outlasts it still guards its own screen. */
const LIMIT_MS = 30_000

const overlayStore = holder(() => ({ jobs: [] as object[] }))
let limit: ReturnType<typeof setTimeout> | undefined

function setJobs(jobs: object[]) {
  overlayStore.setState({ jobs })
  systemContextStore.setState({ globalLoading: jobs.length > 0 })
  if (!jobs.length) clearTimeout(limit)
}

/** The jobs of a user who has logged out keep nobody else from the app. */
export const endOverlay = () => setJobs([])

/**
 * A job of the loading overlay that begins and ends in different places: `const setLoading = overlayJob()`, then
 * `setLoading(true)` and `setLoading(false)`, each as often as it likes. The overlay stays until the last job has ended.
 */
export function overlayJob() {
  const job = {}
  return (isRunning: boolean) => {
    const { jobs } = overlayStore.getState()
    const others = jobs.filter(other => other !== job)
    if (isRunning) {
      clearTimeout(limit) // each new job has its time
      limit = setTimeout(setJobs, LIMIT_MS, [])
      setJobs([...others, job])
    } else if (others.length < jobs.length) setJobs(others)
  }
}

/** Keeps the loading overlay on until the job has ended, however it ends. */
export async function underOverlay<Result>(job: () => Promise<Result>) {
  const setLoading = overlayJob()
  setLoading(true)
  try {
    return await job()
  } finally {
    setLoading(false)
  }
}
