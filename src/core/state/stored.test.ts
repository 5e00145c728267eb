/*
 * Checks how the stores and the storage below them work together: what a restart brings back,
 * which stored values are refused, and what holds when reads, writes and removals overlap or fail.
 * Some tests go through the stores' setters and `restore`, others call the storage functions
 * directly. `AsyncStorage` is used on its own to plant raw texts or to see what was really
 * written, past the sealing of tokens. Failures are made by letting a single call of its mock
 * reject.
 */
import AsyncStorage from '@react-native-async-storage/async-storage'
import { ASYNC_STORAGE_KEY, getData, readStored, removeData, storeData } from '@/core/storage'
import { vault } from '@/testing'
import { appContentStore, authStore, tradeRelatedStore } from '.'
import { resetAllHolders } from './holder'

const { ACCESS_TOKEN, BIOMETRIC_LOGIN, BIOMETRIC_IDENTIFIER, SYMBOL_LOT, FILTER_WORDS, TRADE_MODE } = ASYNC_STORAGE_KEY
const identifier = { userId: '1', companyId: '10', email: 'a@b.co', mobile: '86-1' }

test('a restart brings back what was set, but no token', async () => {
  const { setAccessToken, setBiometricsEnabled, setBiometricsIdentifier } = authStore.getState()
  setAccessToken('secret')
  setBiometricsEnabled(true)
  setBiometricsIdentifier(identifier)
  appContentStore.getState().setSymbolLot({ 'EURUSD-': [0.1] })
  // The same entry seen twice: `getData` gives the plain token, the raw storage must not contain
  // it.
  expect(await getData(ACCESS_TOKEN)).toBe('secret')
  expect(await AsyncStorage.getItem(ACCESS_TOKEN)).not.toMatch('secret')

  // Puts the fields back to their start but leaves the storage alone, which is what a restart
  // amounts to. The token stays undefined afterwards because its form check in `authStore` refuses
  // every value.
  resetAllHolders()
  await Promise.all([authStore.restore(), appContentStore.restore()])
  expect(authStore.getState()).toMatchObject({ biometricsEnabled: true, biometricsIdentifier: identifier })
  expect(authStore.getState().accessToken).toBeUndefined()
  expect(appContentStore.getState().symbolLot).toEqual({ 'EURUSD-': [0.1] })
})

// In turn: a text instead of a flag, broken JSON, two identifiers without a `companyId`, a number
// instead of a list of lots, and a list with a number instead of words.
test.each([
  [BIOMETRIC_LOGIN, '"yes"'],
  [BIOMETRIC_LOGIN, '{"tru'],
  [BIOMETRIC_IDENTIFIER, '[]'],
  [BIOMETRIC_IDENTIFIER, '{"userId":""}'],
  [SYMBOL_LOT, '{"EURUSD-":5}'],
  [FILTER_WORDS, '[1]'],
])('a damaged or foreign value counts as none: %s %s', async (key, text) => {
  // These hold the values from before: each `setState` makes a new state object, so a field that
  // `restore` took over would show as a difference.
  const [auth, content] = [authStore.getState(), appContentStore.getState()]
  await AsyncStorage.setItem(key, text)
  await Promise.all([authStore.restore(), appContentStore.restore()])
  expect([authStore.getState(), appContentStore.getState()]).toEqual([auth, content])
})

test('a value set while the stored one is still being read wins', async () => {
  await AsyncStorage.setItem(BIOMETRIC_LOGIN, 'true')
  await AsyncStorage.setItem(BIOMETRIC_IDENTIFIER, JSON.stringify(identifier))
  // Not awaited, so that the setter runs while the read is under way. Only the field that was set
  // is kept from the stored value; the identifier still arrives.
  const restoring = authStore.restore()
  authStore.getState().setBiometricsEnabled(false)
  await restoring
  expect(authStore.getState()).toMatchObject({ biometricsEnabled: false, biometricsIdentifier: identifier })
  expect(await getData(BIOMETRIC_LOGIN)).toBe('false')
})

test('writes and removals of one key keep their order, however long the cipher takes', async () => {
  // None of these calls is awaited. The reads must still see the outcome of the last call before
  // them: first `second`, then, after the removal, nothing.
  storeData(ACCESS_TOKEN, 'first')
  removeData(ACCESS_TOKEN)
  storeData(ACCESS_TOKEN, 'second')
  expect(await getData(ACCESS_TOKEN)).toBe('second')
  storeData(ACCESS_TOKEN, 'third')
  removeData(ACCESS_TOKEN)
  expect(await readStored(ACCESS_TOKEN)).toEqual({ state: 'absent' })
})

test('a choice that a full disk can’t keep counts until the app ends', async () => {
  const errors = jest.spyOn(console, 'error').mockImplementation()
  await storeData(TRADE_MODE, 'SINGLE_CLICK')
  // Rejects the next write only. `SINGLE_CLICK` is still on the disk then, yet the read must give
  // the newer choice; the write after that succeeds as usual.
  jest.mocked(AsyncStorage.setItem).mockRejectedValueOnce(new Error('full'))
  await storeData(TRADE_MODE, 'TWO_STEP')
  expect(await getData(TRADE_MODE)).toBe('TWO_STEP')
  await storeData(TRADE_MODE, 'DOUBLE_CLICK')
  expect(await getData(TRADE_MODE)).toBe('DOUBLE_CLICK')
  errors.mockRestore()
})

test('a token that can’t be removed logs nobody in again', async () => {
  const errors = jest.spyOn(console, 'error').mockImplementation()
  await storeData(ACCESS_TOKEN, 'token')
  // With the removal failing, the entry still counts as found, but the old token must not be what
  // is read.
  jest.mocked(AsyncStorage.removeItem).mockRejectedValueOnce(new Error('full'))
  await removeData(ACCESS_TOKEN)
  expect(await readStored(ACCESS_TOKEN)).toEqual({ state: 'found', text: '' })
  await removeData(ACCESS_TOKEN)
  errors.mockRestore()
})

test('a token is told apart: never there, out of reach, or written before tokens were sealed', async () => {
  await storeData(ACCESS_TOKEN, 'token')
  // A locked vault must not look like an absent token. Once it is open, the same token can be read
  // again, so the failed read has removed nothing.
  vault.isLocked = true
  expect(await readStored(ACCESS_TOKEN)).toEqual({ state: 'locked' })
  vault.isLocked = false
  expect(await readStored(ACCESS_TOKEN)).toEqual({ state: 'found', text: 'token' })
  await AsyncStorage.setItem(ACCESS_TOKEN, 'from before')
  expect(await getData(ACCESS_TOKEN)).toBe('from before')
})

test('a token from before they were sealed is sealed when it is read, and counts where that can’t be written', async () => {
  await AsyncStorage.setItem(ACCESS_TOKEN, 'from before')
  // Has to come after the planting above, which would otherwise use up the rejection itself. It
  // hits the write that seals the token during the first read: the plain text stays and still
  // counts, and the second read seals it.
  jest.mocked(AsyncStorage.setItem).mockRejectedValueOnce(new Error('full'))
  expect(await readStored(ACCESS_TOKEN)).toEqual({ state: 'found', text: 'from before' })
  expect(await AsyncStorage.getItem(ACCESS_TOKEN)).toBe('from before')
  expect(await readStored(ACCESS_TOKEN)).toEqual({ state: 'found', text: 'from before' })
  expect(await AsyncStorage.getItem(ACCESS_TOKEN)).toMatch(/^sealed:/)
})

test('the order mode is kept, and nothing else of the trade settings', async () => {
  const { update } = tradeRelatedStore.getState()
  update('tradeMode', 'SINGLE_CLICK')
  update('shouldReconnectSocket', true)
  expect(tradeRelatedStore.getState()).toMatchObject({ tradeMode: 'SINGLE_CLICK', shouldReconnectSocket: true })
  // `update` doesn't wait for its write; this read does, so the list of keys below is complete.
  // `shouldReconnectSocket` has no storage key and leaves no entry.
  expect(await getData(TRADE_MODE)).toBe('SINGLE_CLICK')
  expect(await AsyncStorage.getAllKeys()).toEqual([TRADE_MODE])
})
