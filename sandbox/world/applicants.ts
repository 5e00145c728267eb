// People who have applied through a broker's link in the last days and can't log in here.
import { diceOf } from './dice'

const names = `Amara Bello, Jonas Weber, Mei Chen, Rafael Costa, Noor Aziz, Sofia Rossi, Anan Chaiyo, Thabo Dlamini,
  Linh Vo, Elena Marin, Kofi Mensah, Ingrid Berg, Ravi Kumar, Chloe Martin, Tariq Osman, Yuna Park, Diego Ruiz,
  Zanele Moyo, Felix Braun, Aiko Kato, Omar Farouk, Nadia Petrova, Wei Zhang, Lucia Gomez, Samuel Otieno`.split(/,\s+/)
/**
 * Country and dialling code are picked as a pair, so that they fit each other.
 */
const homes = [
  ['ZA', '27'],
  ['HK', '852'],
  ['TH', '66'],
  ['VN', '84'],
  ['FR', '33'],
] as const
const remarks: Record<number, string> = { 3: 'The identity document has expired', 6: 'Proof of address is missing' }
const HOUR = 3_600_000

/** `source` is the search that finds them: brokers' or clients' registrations, or further accounts of clients. */
function applied(source: 'IB' | 'CLIENT' | 'LIVE', count: number, firstCode: number, aeCodes: string[]) {
  // Each list has dice of its own, made from its first code.
  const { between, pick, shuffled } = diceOf(firstCode)
  return shuffled(names)
    .slice(0, count)
    .map((nameEng, i) => {
      const [nationality, countryMobileNo] = pick(homes)
      // Statuses go round in this order, so a list needs six rows to show them all; the seventh
      // starts over with 1.
      const statusId = [1, 2, 0, 6, 4, 3][i % 6] ?? 0
      // Rows run from new to old: with 25 of them, each lies 5.6 hours further back plus up to an
      // hour by chance, within six days in all. The times are set once, when the module loads.
      const row = {
        ...{ appCode: `A${firstCode + i}`, aeCode: aeCodes[i % aeCodes.length] ?? '', nameEng, nationality },
        ...{ countryMobileNo, mobileNo: `5550${between(1000, 9999)}` },
        email: `${nameEng.toLowerCase().replace(' ', '.')}@korvel.test`,
        crtTime: Date.now() - Math.round((1 + (140 * i) / count) * HOUR) - between(0, HOUR),
        ...{ statusId, remarks: remarks[statusId] ?? null, appType: source === 'LIVE' ? 'sub-acc-open' : 'acc-open' },
        accCommission: pick(['FX:0;BUL:0;CCC:0;OIL:0', 'FX:5;BUL:10;CCC:0;OIL:5']),
      }
      return { source, row }
    })
}

const underCarla = ['600100', '600110', '600113', '600120', '600111']
/**
 * First codes lie 100 apart, so a list of up to 100 keeps its `appCode`s distinct. No list can
 * outgrow the 25 names, as each name is used once per list.
 */
export const applicants = [
  ...applied('IB', 13, 7000, underCarla),
  ...applied('CLIENT', 6, 7100, underCarla),
  ...applied('LIVE', 25, 7200, underCarla),
  ...applied('LIVE', 25, 7300, ['600200', '600210']),
  ...applied('IB', 4, 7400, ['600300', '600200']),
  ...applied('CLIENT', 3, 7500, ['600300', '600310']),
]
