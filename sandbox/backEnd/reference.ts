// What the app knows about the world around the accounts: symbols' names, banks, telephone areas, addresses, and each
// member's settings.

import { backEnd, must, Picture, Refusal, route } from '../router'
import { allInstruments, FILTERED_SYMBOL } from '../world/market'
import { COMPANY, caller, userById } from '../world/world'

// --- Static content ------------------------------------------------------------------------------------------------

type Names = { en: string; tc: string; sc: string }
/**
 * Turns a table of text into a record by its first column. The outer `trim` removes the line
 * breaks at both ends, which would otherwise become rows with an empty key.
 */
const named = (lines: string) =>
  Object.fromEntries(
    lines
      .trim()
      .split('\n')
      .map(line => {
        // Missing columns become "". An empty last column means that the simplified name is the
        // same as the traditional one: USD has 美元 for both, EUR has 歐元 and 欧元.
        const [key = '', en = '', tc = '', sc = ''] = line.split('|').map(part => part.trim())
        return [key, { en, tc, sc: sc || tc }]
      }),
  ) as Record<string, Names>

/**
 * The keys have to be three letters, since `nameOf` cuts a pair after the third.
 */
const currencies = named(`
  USD | US Dollar         | 美元   |
  EUR | Euro              | 歐元   | 欧元
  GBP | British Pound     | 英鎊   | 英镑
  AUD | Australian Dollar | 澳元   |
  NZD | New Zealand Dollar| 紐元   | 纽元
  CAD | Canadian Dollar   | 加元   |
  CHF | Swiss Franc       | 瑞郎   |
  JPY | Japanese Yen      | 日圓   | 日元
  HKD | Hong Kong Dollar  | 港元   |
  SGD | Singapore Dollar  | 新加坡元 |
  CNH | Offshore Renminbi | 離岸人民幣 | 离岸人民币
  ZAR | South African Rand| 南非蘭特 | 南非兰特
`)
/**
 * Keyed by underlying, not by symbol, so symbols that share an underlying also share its name.
 */
const products = named(`
  XAUUSD | Gold | 黃金 | 黄金
  XAGUSD | Silver | 白銀 | 白银
  XPTUSD | Platinum | 鉑金 | 铂金
  USOil | US Crude Oil | 美國原油 | 美国原油
  UKOil | Brent Crude Oil | 布蘭特原油 | 布伦特原油
  NGas | Natural Gas | 天然氣 | 天然气
  Copper | Copper | 銅 | 铜
  US30 | Wall Street 30 | 美國華爾街30 | 美国华尔街30
  NAS100 | US Tech 100 | 美國科技100 | 美国科技100
  SPX500 | US 500 | 美國500 |  美国500
  HK50 | Hong Kong 50 | 香港50 |
  JPN225 | Japan 225 | 日本225 |
  GER40 | Germany 40 | 德國40 | 德国40
  UK100 | UK 100 | 英國100 | 英国100
  FRA40 | France 40 | 法國40 | 法国40
  AUS200 | Australia 200 | 澳洲200 |
  CHINA50 | China 50 | 中國50 | 中国50
  AAPL | Apple | 蘋果公司 | 苹果公司
  MSFT | Microsoft | 微軟 | 微软
  AMZN | Amazon | 亞馬遜 | 亚马逊
  GOOGL | Alphabet | 谷歌 |
  NVDA | Nvidia | 輝達 | 英伟达
  TSLA | Tesla | 特斯拉 |
  NFLX | Netflix | 網飛 | 奈飞
  INTC | Intel | 英特爾 | 英特尔
  KO | Coca-Cola | 可口可樂 | 可口可乐
  PEP | PepsiCo | 百事 |
  MCD | McDonald's | 麥當勞 | 麦当劳
  DIS | Disney | 迪士尼 |
  BA | Boeing | 波音 |
  WMT | Walmart | 沃爾瑪 | 沃尔玛
`)

/** Currencies by their two sides; what has no name of its own shows as its symbol. */
function nameOf(underlying: string): Names | undefined {
  // EURUSD splits into EUR and USD and becomes "Euro / US Dollar", 歐元兌美元 and 欧元兑美元.
  const [base, quote] = [currencies[underlying.slice(0, 3)], currencies[underlying.slice(3)]]
  // Has to come before the test of the two sides: XAU is no currency here, so XAUUSD would
  // otherwise end up without a name.
  if (products[underlying]) return products[underlying]
  if (!base || !quote) return undefined
  return { en: `${base.en} / ${quote.en}`, tc: `${base.tc}兌${quote.tc}`, sc: `${base.sc}兑${quote.sc}` }
}

export const symbolName = Object.fromEntries(
  allInstruments().flatMap(({ symbol, underlying }) => {
    const name = nameOf(underlying)
    // `flatMap` drops the empty list, so a symbol without a name has no entry at all, rather than
    // one that is undefined.
    return name ? [[symbol, name]] : []
  }),
)
/** Presets in the symbol's own steps. Shares have none: the app's own serve. */
const symbolLot = Object.fromEntries(
  allInstruments()
    .filter(({ category }) => category !== 'S')
    .map(({ symbol, lotMin }) => [symbol, [1, 5, 10, 50, 100].map(times => Number((times * lotMin).toFixed(2)))]),
)

/**
 * As keys of an object the company ids are texts. The logo paths, the records by company and the
 * check of `companyId` all use them in that form.
 */
const companies = { [COMPANY.KPNX]: 'KPNX', [COMPANY.KP]: 'KP' }
/**
 * The picture widens by 21 units a letter, so that the name fits: 124 for KP, 166 for KPNX.
 */
const logo = (name: string, colour: string) =>
  new Picture(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${82 + 21 * name.length} 64">
  <path d="M8 8h14v20L42 8h18L36 32l26 24H44L22 36v20H8z" fill="#E30E18"/>
  <text x="76" y="43" font-family="sans-serif" font-size="30" font-weight="700" fill="${colour}">${name}</text>
</svg>`)
// Each company has two logos that differ in the colour of the name: white in the `_dark` one,
// nearly black in the other.
for (const [id, name] of Object.entries(companies)) {
  route(`GET /app/app-api/files/logo/${id}.svg`, () => logo(name, '#1C1C1C'))
  route(`GET /app/app-api/files/logo/${id}_dark.svg`, () => logo(name, '#FFFFFF'))
}
/**
 * Gives a record with an entry for each company, keyed by its id as a text.
 */
const forEachCompany = <Value>(value: (id: string) => Value) =>
  Object.fromEntries(Object.keys(companies).map(id => [id, value(id)]))

/** The outside pages listen on the next port. */
const outside = (host = '') => `http://${host.replace(/\d+$/, port => String(Number(port) + 1))}`

backEnd('GET /app/app-api/app/static-content', ({ headers, query }) => {
  // `every` holds for an empty query, so a call without parameters passes too.
  must(
    Object.entries(query).every(([name, value]) => name === 'currency' && value === 'true'),
    'static content takes `currency=true` or nothing',
  )
  const centre = `${outside(headers.host)}/client-center`
  return {
    symbol: symbolLot,
    symbolName,
    companyLogo: forEachCompany(id => `/app/app-api/files/logo/${id}.svg`),
    companyCampaign: forEachCompany(id => String(Number(id) * 10)),
    clientCenter: { ...forEachCompany(() => centre), [`${COMPANY.KPNX}_EUROPE`]: `${centre}/:region/:lang` },
    ibCenter: forEachCompany(() => outside(headers.host)),
    filterWords: ['korvel', 'admin', 'guaranteed', '保證獲利', '保证获利'],
    filterSymbols: [FILTERED_SYMBOL],
  }
})

// --- Reference data ------------------------------------------------------------------------------------------------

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
 * Flattens the banks of the places into one list, each with its location. OTHERS has an empty
 * text, which `split` turns into one empty entry; the filter removes it.
 */
const banks = places.flatMap(([location, , , list]) =>
  list
    .split('|')
    .filter(Boolean)
    .map(bank => {
      // The first word is the code, the last the SWIFT code, and what lies between is the name.
      // `pop` has to run before `join`, so `swiftCode` must stay ahead of `name`, or the name
      // would end with the SWIFT code.
      const [code = '', ...words] = bank.split(' ')
      return { code, swiftCode: words.pop(), name: words.join(' '), location }
    }),
)
backEnd('GET /api/ss/bank/all', () => banks)
// Where both codes are allowed, the IBAN is the required one: France takes a SWIFT code but
// doesn't insist on it. Hong Kong, without IBAN, requires SWIFT, and China asks for neither.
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

/**
 * A line may break only after a bar, since the split takes the white space behind a bar away with
 * it.
 */
const areas = `China 86|Hong Kong 852|Taiwan 886|Macau 853|Thailand 66|Vietnam 84|Malaysia 60|Singapore 65|Indonesia 62|
Philippines 63|Japan 81|South Korea 82|India 91|United Arab Emirates 971|South Africa 27|Nigeria 234|Kenya 254|Morocco 212|
Egypt 20|France 33|Spain 34|Portugal 351|Italy 39|Germany 49|Switzerland 41|United Kingdom 44|Ireland 353|Netherlands 31|
Belgium 32|Sweden 46|Poland 48|Russia 7|Mexico 52|Colombia 57|Argentina 54|Chile 56|Peru 51|Brazil 55|Australia 61|New Zealand 64`
// The digits at the end are the code and the rest is the name: "Hong Kong 852" gives "Hong Kong"
// and the text "852".
backEnd('GET /api/ss/application/data/phone-area-code', () =>
  areas.split(/\|\s*/).map(area => ({ name: area.replace(/ \d+$/, ''), areaCode: /\d+$/.exec(area)?.[0] })),
)

/**
 * Each entry is a code of two letters, one space and a name. The route below cuts at these fixed
 * places, so "FR France" gives "FR" and "France".
 */
const countries = `CN China|HK Hong Kong|TW Taiwan|MO Macau|TH Thailand|VN Vietnam|MY Malaysia|SG Singapore|ID Indonesia|
PH Philippines|PK Pakistan|IN India|JP Japan|KR South Korea|AE United Arab Emirates|ZA South Africa|NG Nigeria|KE Kenya|
GH Ghana|ET Ethiopia|TZ Tanzania|UG Uganda|MA Morocco|EG Egypt|FR France|ES Spain|PT Portugal|IT Italy|DE Germany|
CH Switzerland|GB United Kingdom|IE Ireland|MX Mexico|CO Colombia|AR Argentina|CL Chile|PE Peru|BR Brazil|AU Australia|
NZ New Zealand`
backEnd('GET /api/ss/application/data/all', ({ query }) => {
  must(query.type === 'N', 'application data of the one known type: N')
  return countries.split(/\|\s*/).map(country => ({ value: country.slice(0, 2), desc: country.slice(3) }))
})

// --- Member settings -----------------------------------------------------------------------------------------------

/** The token comes in the query or the body, beside the header's. */
function member(id: unknown, token: unknown) {
  const user = caller({ token: String(token ?? '') })
  // The token decides who the user is, and the id only has to agree. The comparison is strict, so
  // `id` has to be a text.
  if (String(user.id) !== id) throw new Refusal('ACS-003', 403)
  return user
}
backEnd(
  'GET /app/app-api/app/mem-setting/:id',
  ({ params, query }) => member(params.id, query.accessToken).memberSetting,
)

/**
 * Serves as the list of known settings as well: a name without a pattern yields undefined and
 * fails the check.
 */
const values: Record<string, RegExp> = {
  languagePreference: /^(tc|sc|en|th|vn|sp|fr|jp)$/,
  isPromotionEnabled: /^[01]$/,
  isNewsEnabled: /^[01]$/,
  pushToken: /^/,
}
backEnd('POST /app/app-api/app/mem-setting', ({ body }) => {
  const { memberId, companyId, accessToken, ...settings } = body as Record<string, string>
  // An id that belongs to nobody fails here as a malformed call, before the token is looked at. An
  // existing id with another user's token gets ACS-003 further down.
  must(userById(memberId ?? ''), 'member settings name their `memberId`')
  must(companyId === undefined || companyId in companies, '`companyId` is the text of a company id')
  for (const [name, value] of Object.entries(settings))
    must(typeof value === 'string' && values[name]?.test(value), `no such member setting: ${name} ${value}`)
  // `member` runs before `Object.assign` does, so a refused token changes nothing. The three
  // fields taken out of the body above are not stored among the settings.
  Object.assign(member(memberId, accessToken).memberSetting, settings)
  return null
})
