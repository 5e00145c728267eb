import { composeAsync } from 'expo-mail-composer'
import { logAddress } from './logFiles'

/** Opens an e-mail with the log files of these names attached; the user picks whom it goes to and sends it. */
export async function mailLogs(subject: string, body: string, names: string[]) {
  const attachments = names.map(logAddress).filter(address => address !== undefined)
  await composeAsync({ subject, body, attachments })
}
