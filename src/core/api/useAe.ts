import { backEndUrl } from '@/core/http/base'
import type { Envelope, FailureReport, RequestDescription } from '@/core/http/httpRequest'
import { backEndOperation } from '@/core/http/operation'
import { record, texts } from '@/core/util/shape'
import { contactIn, type IbContactInfo, type IbNode, nodeIn } from './records'
import { manyOf, unexpected } from './wire'

const ae = (path: string, params?: RequestDescription['params']): RequestDescription => ({
  method: 'GET',
  url: backEndUrl(`/api/cs/ae/${path}`),
  params,
})
const nodesOf = manyOf(nodeIn)
const sorted = (envelope: Envelope) => nodesOf(envelope).sort((a, b) => a.aeCode.localeCompare(b.aeCode))

/** The tree of introducing brokers. */
export const aeApi = {
  /** A refusal has no text of its own; the caller gets its message. */
  getAccountGroupByAeCode: backEndOperation<
    { aeCode: string },
    { accountGroup: string; aeCode?: string }[],
    FailureReport
  >(({ aeCode }) => ae(`account-group/${encodeURIComponent(aeCode)}`), {
    payload: manyOf(record(texts('accountGroup'), texts('aeCode'))),
    told: ({ report }) => report,
    message: () => unexpected().message,
  }),
  /** The roots of the user's own tree. */
  getAeList: backEndOperation<object, IbNode[]>(() => ae('list'), { payload: sorted }),
  /** All nodes that fit the search, and without one all that the user may see. */
  searchAlIbTreeData: backEndOperation<{ requestBody: { companyId: string; searchParam?: string } }, IbNode[]>(
    ({ requestBody }) => ae('search', requestBody),
    { payload: sorted },
  ),
  /** The children of one node. */
  getAeNodeDependant: backEndOperation<{ requestBody: { companyId: string; node: string } }, IbNode[]>(
    ({ requestBody }) => ae('node', requestBody),
    { payload: nodesOf },
  ),
  /** Everything under some roots, whose codes `node` joins by commas. */
  getAeTree: backEndOperation<{ requestBody: { companyId: string; node: string } }, IbNode[]>(
    ({ requestBody }) => ae('tree', requestBody),
    { payload: nodesOf },
  ),
  getAeAccountInfo: backEndOperation<{ requestBody: { accountCode: string; platformId: number } }, IbContactInfo>(
    ({ requestBody }) => ae('info', requestBody),
    { payload: ({ data }) => contactIn(data) ?? {} },
  ),
}
