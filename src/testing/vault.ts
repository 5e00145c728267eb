import type { Unsealed } from '@/platform/vault'

/** Stands in for the cipher; a test may lock it. */
export const vault = { isLocked: false }

export const seal = async (text: string) => {
  if (vault.isLocked) throw new Error('locked')
  return `sealed:${[...text].reverse().join('')}`
}
export const unseal = async (text: string): Promise<Unsealed> => {
  if (!text.startsWith('sealed:')) return { state: 'plain', text }
  return vault.isLocked ? { state: 'locked' } : { state: 'opened', text: [...text.slice(7)].reverse().join('') }
}
