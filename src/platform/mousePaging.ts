import type { ScrollView } from 'react-native'

/** Lets the mouse turn the pages of a scroll view as a finger does; gives the function that ends this. Phones have none. */
export const pageByMouse = (_view: ScrollView | null) => () => {}
