import { readLog } from './logFiles'
import { shareTextFile } from './shareText'

/** A link can't attach files: the logs are downloaded beside the e-mail, for the user to add. */
export async function mailLogs(subject: string, body: string, names: string[]) {
  for (const name of names) {
    const text = await readLog(name)
    if (text) await shareTextFile('', name, text, 'text/plain')
  }
  location.href = `mailto:?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`
}
