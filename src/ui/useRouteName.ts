import { NavigationRouteContext } from '@react-navigation/native'
import { useContext } from 'react'

/** The screen that a control stands on, for the usage tracker; empty outside of the screens. */
export const useRouteName = () => useContext(NavigationRouteContext)?.name ?? ''
