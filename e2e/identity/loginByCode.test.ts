/*
 * Runs the shared log-in check with the code as method.
 */
import { everyUserLogsIn } from '../everyUser'

everyUserLogsIn('code')
