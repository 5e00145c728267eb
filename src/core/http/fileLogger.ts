import { appendLine } from '@/platform/logFiles'

/** Adds an error line to the log that the user can send to the support by e-mail. */
export const logToFile = (line: string) => {
  appendLine('errors.log', `${new Date().toISOString()} ${line}`).catch(() => {})
}
