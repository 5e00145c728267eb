/*
 * Sends a client's leverage application and reads the application status. Both calls pass through
 * one guard that looks for the client's id in the shared account store first.
 */
import { backEndUrl } from '@/core/http/base'
import { backEndOperation, type Outcome } from '@/core/http/operation'
import { accountStageStore } from '@/core/state'
import { newApplication, nothing, overlaid } from './wire'

/** "1:" and the multiple. */
type Leverage = `1:${number}`
export type LeverageApplication = {
  platformId: number
  accountCode: string
  currentLeverage: Leverage
  leverage: Leverage
}

/**
 * Read from the store at each call, so a client who arrives or changes later is picked up without
 * rebuilding the operations.
 */
const clientId = () => accountStageStore.getState().clientInfo?.id

/** Without the client's id nothing is sent, and none of the callbacks runs. */
const ofClient =
  <Fields, Payload>(operation: (record: Fields) => Promise<Outcome<Payload>>) =>
  async (record: Fields): Promise<Outcome<Payload>> =>
    clientId() ? operation(record) : { kind: 'unsent' }

export const leverageApplicationApi = {
  /** Applies for another leverage of an account. */
  createLeverageApplication: ofClient(
    backEndOperation<{ requestBody: LeverageApplication }>(({ requestBody }) => {
      // `String` would turn a missing id into the text "undefined"; the guard around this
      // operation has checked the id before.
      const fixed = { ...newApplication([{ statusId: 1, messageId: 30 }]), clientUserId: String(clientId()) }
      return { method: 'POST', url: backEndUrl('/api/as/leverage'), data: overlaid(fixed, requestBody) }
    }, nothing),
  ),
  readLeverageApplication: ofClient(
    backEndOperation<object>(() => ({ method: 'GET', url: backEndUrl('/api/as/leverage/account/status') }), nothing),
  ),
}
