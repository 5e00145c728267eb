import { backEndUrl } from '@/core/http/base'
import { backEndOperation, type Outcome } from '@/core/http/operation'
import { accountStageStore, currentAccount } from '@/core/state'
import { newApplication, nothing, overlaid } from './wire'

/** "1:" and the multiple. */
type Leverage = `1:${number}`

const clientId = () => accountStageStore.getState().clientInfo?.id

/** Without the client's id nothing is sent, and none of the callbacks runs. */
const ofClient =
  <Fields, Payload>(operation: (record: Fields) => Promise<Outcome<Payload>>) =>
  async (record: Fields): Promise<Outcome<Payload>> =>
    clientId() ? operation(record) : { kind: 'unsent' }

export const leverageApplicationApi = {
  /** Applies for another leverage of the selected account. */
  createLeverageApplication: ofClient(
    backEndOperation<{ requestBody: { currentLeverage: Leverage; leverage: Leverage } }>(({ requestBody }) => {
      const account = currentAccount(accountStageStore.getState()).data
      const fixed = {
        ...newApplication([{ statusId: 1, messageId: 30 }]),
        clientUserId: String(clientId()),
        platformId: account?.platformId ?? 0,
        accountCode: account?.accountCode ?? '',
      }
      return { method: 'POST', url: backEndUrl('/api/as/leverage'), data: overlaid(fixed, requestBody) }
    }, nothing),
  ),
  readLeverageApplication: ofClient(
    backEndOperation<object>(() => ({ method: 'GET', url: backEndUrl('/api/as/leverage/account/status') }), nothing),
  ),
}
