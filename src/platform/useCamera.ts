import { useCallback, useEffect, useRef, useState } from 'react'
import { AppState } from 'react-native'
import { askForCamera, hasBackCamera, isCameraAllowed } from './cameraAccess'

/** "pending" lasts until the device has answered; show neither picture nor message meanwhile. */
type CameraState = 'pending' | 'ready' | 'missing' | 'refused'

/**
 * Whether `CameraView` can be shown. Each time `isWanted` turns true, a permission that is lacking is asked for, and
 * `onRefused` runs when the user says no. Give `onMissing` to the view.
 */
export function useCamera(isWanted: boolean, onRefused?: () => void) {
  const [state, setState] = useState<CameraState>('pending')
  const whenRefused = useRef(onRefused)
  whenRefused.current = onRefused

  useEffect(() => {
    if (!isWanted) return
    let isCurrent = true
    const no = () => false
    const ask = async (): Promise<CameraState> => {
      if (!(await hasBackCamera().catch(no))) return 'missing'
      return (await isCameraAllowed().catch(no)) || (await askForCamera().catch(no)) ? 'ready' : 'refused'
    }
    ask().then(answer => {
      if (!isCurrent) return
      setState(answer)
      if (answer === 'refused') whenRefused.current?.()
    })
    // The user may come back from the phone's settings with the permission.
    const returns = AppState.addEventListener('change', async next => {
      if (next === 'active' && (await isCameraAllowed().catch(no)))
        setState(held => (held === 'refused' ? 'ready' : held))
    })
    return () => {
      isCurrent = false
      returns.remove()
    }
  }, [isWanted])

  return { state, onMissing: useCallback(() => setState('missing'), []) }
}
