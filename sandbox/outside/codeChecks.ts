// Public pages that check a SWIFT code or an IBAN.
import { isIban, isSwiftCode } from '../world/funding'
import { page, pages } from './outside'

/**
 * Makes the handler of one check page. A missing or empty code shows the example instead of a
 * verdict, and what was typed isn't repeated in the page, so nothing needs escaping.
 */
const checker = (name: string, example: string, isRight: (code: string) => boolean) => (url: URL) => {
  const code = url.searchParams.get('code')
  const verdict = code ? `This ${name} is ${isRight(code) ? 'valid' : 'not valid'}.` : `For example: ${example}`
  return page(
    `${name} check`,
    `<h1>${name} check</h1>
<form><input name="code" aria-label="${name}" required> <button>Check</button></form>
<p>${verdict}</p>`,
  )
}

pages.set('swift-check', checker('SWIFT code', 'LQBKHKHH', isSwiftCode))
pages.set('iban-check', checker('IBAN', 'FR14 2004 1010 0505 0001 3M02 606', isIban))
