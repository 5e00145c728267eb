// The banks that money is paid out to, and their countries.

import { backEnd } from '../router'

/**
 * Unpacks a compact table of places and their banks once at load, and serves it as two lists. In
 * the last column `|` separates the banks, and each bank is written as code, name and SWIFT code
 * with spaces between. The exported `banks` is also what an application for a bank account is
 * checked against.
 */
const places: [location: string, name: string, rules: { iban?: boolean; swift?: boolean }, banks: string][] = [
  [
    'HK',
    'Hong Kong',
    { swift: true },
    'LQHK Lantern Quarter Bank LQBKHKHH|HBHK Harbour Trust HBTRHKHH|PKHK Peak Bank PEAKHKHH',
  ],
  ['CN', 'China', {}, 'RRCN Red River Bank RRIVCNBJ|WBCN Willow Bank WILWCNSH'],
  ['TH', 'Thailand', { swift: true }, 'LTTH Lotus Bank LOTSTHBK|TPTH Temple Savings TMPLTHBK'],
  ['VN', 'Vietnam', { swift: true }, 'DRVN Dragon Bank DRGNVNVX'],
  ['FR', 'France', { iban: true, swift: true }, 'SLFR Banque du Soleil SOLEFRPP|MTFR Crédit du Mont MONTFRPP'],
  ['ES', 'Spain', { iban: true, swift: true }, 'ORES Banco del Oro OROBESMM'],
  ['ZA', 'South Africa', { swift: true }, 'CPZA Cape Bank CAPEZAJJ'],
  ['OTHERS', 'Others', { swift: true }, ''],
]
/**
 * Splitting an empty text gives one empty piece, so without the filter a place with no banks would
 * yield a nameless bank.
 */
export const banks = places.flatMap(([location, , , list]) =>
  list
    .split('|')
    .filter(Boolean)
    .map(bank => {
      const [code = '', ...words] = bank.split(' ')
      // `pop` must run before `join`: "PKHK Peak Bank PEAKHKHH" first loses its SWIFT code, and
      // "Peak Bank" is left for the name.
      return { code, swiftCode: words.pop(), name: words.join(' '), location }
    }),
)
backEnd('GET /api/ss/bank/all', () => banks)
// Where both codes may be entered, only the IBAN is required: France allows both and demands the
// IBAN, while Hong Kong demands the SWIFT code.
backEnd('GET /api/ss/bank/location', () =>
  places.map(([location, name, { iban = false, swift = false }]) => ({
    location,
    name,
    allowInputIban: iban,
    allowInputSwift: swift,
    isIbanRequired: iban,
    isSwiftRequired: swift && !iban,
  })),
)
