// What brokers see of their clients' applications.
import { type Call, must, route } from '../router'
import { applicants } from '../world/applicants'
import { type Application, applications, statusIds } from '../world/applications'
import { caller } from '../world/world'
import { isUnder, maySee } from './brokers'
import { commissionOf } from './company'
import { fieldsOf } from './fields'

/**
 * Lets a broker search applications from two lists, those made in the running sandbox and the
 * ready-made rows of `applicants`, brought into one row form. Each route settles the source;
 * `search` then checks the request, keeps the rows that the user may see, applies the filters,
 * sorts, and cuts out one page. Totals are counted before the cut.
 */
const rowOf = ({ id, user, status, created, appType }: Application) => {
  const [countryMobileNo, mobileNo] = user.phone.split('-')
  return {
    ...{ appCode: `A${id}`, aeCode: user.aeCode, nameEng: user.name, nationality: 'HK', countryMobileNo, mobileNo },
    ...{ email: user.email, crtTime: created, statusId: statusIds[status], remarks: null },
    ...{ appType: appType === 'sub-acc-open' ? appType : 'acc-open', accCommission: commissionOf(user) },
  }
}
/**
 * A sub-account application counts as LIVE whatever its kind, an 'acc-reg' goes by its kind, and
 * other types give false, which equals none of the sources asked for.
 */
const sourceOf = ({ appType, kind }: Application) =>
  appType === 'sub-acc-open' ? 'LIVE' : appType === 'acc-reg' && kind
const rowsOf = (source: unknown) => [
  ...applications.filter(application => sourceOf(application) === source).map(rowOf),
  ...applicants.filter(applicant => applicant.source === source).map(({ row }) => row),
]

type Search = Record<'name' | 'email' | 'phone' | 'status' | 'fromDate' | 'toDate', string>
/**
 * Every text includes '', so a search field that is left out filters nothing.
 */
const holds = (text = '', part = '') => text.toLowerCase().includes(part.toLowerCase())

function search(call: Call, source: unknown) {
  const user = caller(call, 'AS')
  const fields = fieldsOf(call)
  const { ddPageIdx, ddPageRecSize } = fields as Record<string, number>
  const { name, email, phone, status, fromDate = '', toDate = '' } = fields as Partial<Search>
  const { aeCode, companyId, sortId } = fields
  must(ddPageIdx && ddPageRecSize && sortId && fields.sortOrder, 'a search names its page and order')
  must(Date.parse(fromDate) && Date.parse(toDate), 'a search has a first and a last day')
  must(companyId === user.companyId, 'a search names the company of its user, as a number')
  // null asks for everyone the user may see, a number for one broker's branch. A missing code is
  // neither and is refused.
  must(aeCode === null || (typeof aeCode === 'number' && maySee(user, `${aeCode}`)), `${aeCode} is not this user's`)
  const found = rowsOf(source)
    .filter(row => (aeCode === null ? maySee(user, row.aeCode) : isUnder(row.aeCode, `${aeCode}`)))
    .filter(({ crtTime }) => crtTime >= Date.parse(fromDate) && crtTime <= Date.parse(toDate))
    .filter(row => holds(row.nameEng, name) && holds(row.email, email) && holds(row.mobileNo, phone))
    .filter(row => !status || status.split(';').includes(String(row.statusId)))
    .sort((a, b) => (sortId === 'aeCode' && b.aeCode.localeCompare(a.aeCode)) || b.crtTime - a.crtTime)
  return {
    resultSet: found.slice((ddPageIdx - 1) * ddPageRecSize, ddPageIdx * ddPageRecSize),
    ddPageIdx,
    ddPageTotal: Math.ceil(found.length / ddPageRecSize),
    ddRecTotal: found.length,
  }
}
route('POST /api/as/acc-reg/status', call => {
  const { accRegType } = fieldsOf(call)
  must(accRegType === 'IB' || accRegType === 'CLIENT', '`accRegType` is IB or CLIENT')
  return search(call, accRegType)
})
route('POST /api/as/acc-open-live-reg/status', call => search(call, 'LIVE'))
