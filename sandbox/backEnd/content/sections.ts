// Texts that take the place of the app's own.
import en from '../../../src/i18n/en/openingAcInstructions'
import fr from '../../../src/i18n/fr/openingAcInstructions'
import jp from '../../../src/i18n/jp/openingAcInstructions'
import sp from '../../../src/i18n/sp/openingAcInstructions'
import th from '../../../src/i18n/th/openingAcInstructions'
import vn from '../../../src/i18n/vn/openingAcInstructions'
import sc from '../../../src/i18n/zh_cn/openingAcInstructions'
import tc from '../../../src/i18n/zh_tc/openingAcInstructions'
import { backEnd, must } from '../../router'
import { languageOf } from '../../world/words'

/**
 * Answers the app's request for the account-opening section with texts from the app's own
 * translation files. A locale that names one of the five further translations gets that one; any
 * other goes through `languageOf` to English or one of the two Chinese texts.
 */
const notice = { en, tc, sc }
const translations = new Map(Object.entries({ fr, jp, sp, th, vn }))
backEnd('GET /app/app-api/content/static', ({ query }) => {
  must(query.section === 'openingAcInstructions', `no section "${query.section}"`)
  // The app puts the line breaks between the paragraphs by itself.
  const { accept, ...texts } = translations.get(query.locale ?? '') ?? notice[languageOf(query.locale)]
  // Trimming drops line breaks at either end of a text; `accept` has already been left out.
  return Object.fromEntries(Object.entries(texts).map(([name, text]) => [name, text.trim()]))
})
