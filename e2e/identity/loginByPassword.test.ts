/*
 * Runs the shared log-in check with the password as method.
 */
import { everyUserLogsIn } from '../everyUser'

everyUserLogsIn('password')
