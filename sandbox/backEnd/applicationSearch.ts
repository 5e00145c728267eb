// What brokers see of their clients' applications.
import { type Call, must, route } from '../router'
import { type Application, applications, statusIds } from '../world/applications'
import { caller } from '../world/world'
import { isUnder, rootsOf } from './brokers'
import { fieldsOf } from './fields'

const rowOf = ({ id, user, status, created, appType }: Application) => {
  const [countryMobileNo, mobileNo] = user.phone.split('-')
  return {
    ...{ appCode: `A${id}`, aeCode: user.aeCode, nameEng: user.name, nationality: 'HK', countryMobileNo, mobileNo },
    ...{ email: user.email, crtTime: created, statusId: statusIds[status], remarks: '' },
    ...{ appType: appType === 'sub-acc-open' ? appType : 'acc-open', accCommission: 'FX:0;BUL:0;CCC:0;OIL:0' },
  }
}
type Search = Record<'accRegType' | 'aeCode' | 'name' | 'email' | 'phone' | 'status' | 'fromDate' | 'toDate', string>

const search = (isListed: (application: Application, asked: Partial<Search>) => boolean) => (call: Call) => {
  const user = caller(call, 'AS')
  const fields = fieldsOf(call)
  const { ddPageIdx, ddPageRecSize } = fields as Record<string, number>
  const { aeCode = '', name = '', email = '', phone = '', status = '', fromDate, toDate } = fields as Partial<Search>
  must(ddPageIdx && ddPageRecSize && fields.sortId && fields.sortOrder, 'a search names its page and order')
  must(Date.parse(fromDate ?? '') && Date.parse(toDate ?? ''), 'a search has a first and a last day')
  must(
    rootsOf(user).some(root => isUnder(aeCode, root)),
    `"${aeCode}" is no broker of this user`,
  )
  const found = applications
    .filter(application => isListed(application, fields) && isUnder(application.user.aeCode, aeCode))
    .filter(({ created }) => created >= Date.parse(fromDate ?? '') && created <= Date.parse(toDate ?? ''))
    .map(rowOf)
    .filter(row => row.nameEng.includes(name) && row.email.includes(email) && row.mobileNo?.includes(phone))
    .filter(row => !status || status.split(';').includes(String(row.statusId)))
    .sort((a, b) => b.crtTime - a.crtTime)
  return {
    resultSet: found.slice((ddPageIdx - 1) * ddPageRecSize, ddPageIdx * ddPageRecSize),
    ddPageIdx,
    ddPageTotal: Math.ceil(found.length / ddPageRecSize),
    ddRecTotal: found.length,
  }
}
route(
  'POST /api/as/acc-reg/status',
  search(({ appType, kind }, { accRegType }) => appType === 'acc-reg' && kind === accRegType),
)
route(
  'POST /api/as/acc-open-live-reg/status',
  search(({ appType }) => appType === 'sub-acc-open'),
)
