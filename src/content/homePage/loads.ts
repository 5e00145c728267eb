import { createContext } from 'react'
import { firstLoads } from '@/ui'

/** How often the home tab has loaded, for its parts. */
export const HomeLoads = createContext(firstLoads)
