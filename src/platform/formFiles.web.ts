import type { PickedFile } from './formFiles'

export async function appendFile(form: FormData, field: string, { uri, name, type }: PickedFile) {
  const content = await (await fetch(uri)).blob()
  form.append(field, new Blob([content], { type }), name)
}

export function appendTextFile(form: FormData, field: string, text: string, name: string, type = 'text/plain') {
  form.append(field, new Blob([text], { type }), name)
}

export const fileExists = (uri: string) =>
  fetch(uri).then(
    () => true,
    () => false,
  )
