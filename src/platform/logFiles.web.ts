// A browser keeps the logs in its storage, which is small: the oldest lines go first.
const LIMIT = 500_000

export async function appendLine(name: string, line: string) {
  const text = `${localStorage.getItem(name) ?? ''}${line}\n`
  localStorage.setItem(name, text.length > LIMIT ? text.slice(text.indexOf('\n', text.length - LIMIT) + 1) : text)
}

export const readLog = async (name: string) => localStorage.getItem(name) ?? ''

export async function replaceLog(name: string, text: string) {
  if (text) localStorage.setItem(name, text)
  else localStorage.removeItem(name)
}

export const logAddress = (_name: string): string | undefined => undefined
