import { InteractionManager } from 'react-native'

/**
 * react-native-web lets a long list draw the rows that come into sight only when the browser is idle, and a browser that
 * is being scrolled may not call itself idle for ten seconds: the list stays blank. With a deadline it uses a timer.
 */
export const fillListsPromptly = () => InteractionManager.setDeadline(8)
