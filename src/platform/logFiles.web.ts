// A browser keeps the logs in its storage, which is small: the oldest lines go first.
const LIMIT = 500_000

export async function appendLine(name: string, line: string) {
  const text = `${localStorage.getItem(name) ?? ''}${line}\n`
  localStorage.setItem(name, text.length > LIMIT ? text.slice(text.indexOf('\n', text.length - LIMIT) + 1) : text)
}

export const readLog = async (name: string) => localStorage.getItem(name) ?? ''

export async function cutLog(name: string, length: number) {
  const rest = (await readLog(name)).slice(length)
  if (rest) localStorage.setItem(name, rest)
  else localStorage.removeItem(name)
}

export const logAddress = (_name: string): string | undefined => undefined
