import { SubTradingApplicationEnum } from '@/core/applications'
import { backEndUrl } from '@/core/http/base'
import { backEndOperation } from '@/core/http/operation'
import { numbers, partial, type Read } from '@/core/util/shape'
import { newApplication, overlaid } from './wire'

/** A closure goes through the same stages as the application for a sub-account. */
export const AccountCloseApplicationEnum = SubTradingApplicationEnum

const stageIn = partial(numbers('applicationId', 'statusId'))
/** Without an `applicationId` the client has none. */
export type ClosureStage = Read<typeof stageIn>
export type ClosureFailure = { errorMessage: string; errorCode?: string }

/** Closing a client's whole account. Neither operation shows a message. */
export const accountCloseApplicationApi = {
  createUserCloseApplication: backEndOperation<
    { requestBody: { clientUserId: string; reason: string } },
    undefined,
    ClosureFailure
  >(
    ({ requestBody }) => ({
      method: 'POST',
      url: backEndUrl('/api/as/user-close'),
      data: overlaid(newApplication(), requestBody),
    }),
    {
      payload: () => undefined,
      isSilent: true,
      told: ({ report, envelope }) => ({
        errorMessage: report.errorMessage || 'Unexpected Error',
        errorCode: envelope.rtnCode ?? undefined,
      }),
    },
  ),
  getAccountCloseApplicationStage: backEndOperation<object, ClosureStage>(
    () => ({ method: 'GET', url: backEndUrl('/api/as/user-close/stage') }),
    { payload: ({ data }) => stageIn(data) ?? {}, isSilent: true },
  ),
}
