// Telephone areas and nationalities.

import { backEnd, must } from '../router'

/**
 * Serves two fixed lists, telephone areas and nationalities, each kept as one compact text and
 * split on every request. The split swallows white space after a bar, so a text may run over
 * several lines as long as each break follows a bar.
 */
const areas = `China 86|Hong Kong 852|Taiwan 886|Macau 853|Thailand 66|Vietnam 84|Malaysia 60|Singapore 65|Indonesia 62|
Philippines 63|Japan 81|South Korea 82|India 91|United Arab Emirates 971|South Africa 27|Nigeria 234|Kenya 254|Morocco 212|
Egypt 20|France 33|Spain 34|Portugal 351|Italy 39|Germany 49|Switzerland 41|United Kingdom 44|Ireland 353|Netherlands 31|
Belgium 32|Sweden 46|Poland 48|Russia 7|Mexico 52|Colombia 57|Argentina 54|Chile 56|Peru 51|Brazil 55|Australia 61|New Zealand 64`
// Both patterns are tied to the end, so names may contain spaces: "Hong Kong 852" gives "Hong
// Kong" and the text "852".
backEnd('GET /api/ss/application/data/phone-area-code', () =>
  areas.split(/\|\s*/).map(area => ({ name: area.replace(/ \d+$/, ''), areaCode: /\d+$/.exec(area)?.[0] })),
)

/**
 * Each entry must be a two-letter code, one space and the name, since it is cut at fixed
 * positions.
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
