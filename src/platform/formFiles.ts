import { File } from 'expo-file-system'

/** A file on the device, as the camera and the picture library hand it over. */
export type PickedFile = { uri: string; name: string; type: string }

// Expo's fetch refuses React Native's `{ uri }` parts and asks a part for its `bytes` instead.
const append = (form: FormData, field: string, part: { name: string; type: string; bytes(): Promise<Uint8Array> }) =>
  form.append(field, part as unknown as Blob)

/** Puts a file into a form; it is read when the form is sent. */
export async function appendFile(form: FormData, field: string, { uri, name, type }: PickedFile) {
  append(form, field, { name, type, bytes: () => new File(uri).bytes() })
}

/** Puts a text into a form as a file. */
export function appendTextFile(form: FormData, field: string, text: string, name: string, type = 'text/plain') {
  append(form, field, { name, type, bytes: async () => new TextEncoder().encode(text) })
}

/** Whether a picked file is still there; the system empties its caches when it likes. */
export async function fileExists(uri: string) {
  try {
    return new File(uri).exists
  } catch {
    return false
  }
}
