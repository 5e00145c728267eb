import { inOrder } from '@/core/util/inOrder'
import { maskAddress } from '@/core/util/mask'
import { appendLine } from '@/platform/logFiles'

/** The file that the user can send to the support by e-mail. */
export const ERROR_FILE = 'errors.log'
/** Bytes: mail servers refuse large messages. */
const LIMIT = 1_000_000

/** Adds an error line to that file. */
export const logToFile = (line: string) => {
  const dated = `${new Date().toISOString()} ${maskAddress(line)}`
  inOrder(ERROR_FILE, () => appendLine(ERROR_FILE, dated, LIMIT)).catch(() => {})
}
