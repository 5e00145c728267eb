import { AppState, type AppStateStatus } from 'react-native'

const listeners = new Set<(state: AppStateStatus) => void>()

/** Sends the app to the background and back: `appState.set('background')`. */
export const appState = {
  set(state: AppStateStatus) {
    AppState.currentState = state
    for (const tell of [...listeners]) tell(state)
  },
  /** In the foreground, and nobody listens yet. */
  reset() {
    listeners.clear()
    const addEventListener = (_: string, handle: (state: AppStateStatus) => void) => {
      listeners.add(handle)
      return { remove: () => void listeners.delete(handle) }
    }
    Object.assign(AppState, { currentState: 'active', addEventListener })
  },
}

appState.reset()
afterEach(appState.reset)
