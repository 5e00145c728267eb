/*
 * Runs the operations of `accountRegisterApi` against the scripted back end of `@/testing`. A test
 * sets the stores, the clock or a reply where its case depends on them, calls one or more
 * operations, and then looks at the requests that were recorded or at what the caller was given.
 * The cases hold the points where the operation changes its input or fills gaps in a reply: form
 * fields, query parameters, waiting times, sort defaults and missing data.
 */
import { appStore, authStore } from '@/core/state'
import { toastStore } from '@/core/toast'
import { backEnd } from '@/testing'
import { accountRegisterApi } from './useAccountRegister'

const photo = (name: string) => ({ uri: `data:image/jpeg;base64,${btoa(name)}`, name, type: 'image/jpeg' })

test('a passport goes out as one photo with two file types', async () => {
  const requestBody = { countryIsoCode: 'HK', fileType1: 'PASSPORT', fileType2: 'PASSPORT', file1: photo('front.jpg') }
  await accountRegisterApi.uploadIdDocument({ accRegId: 7, requestBody })
  const [sent] = backEnd.calls('POST /api/as/acc-reg/7/id-doc/upload')
  // Keys come in the order in which they were appended, so this also fixes that texts go before
  // files. No `file2` was passed, and none may appear as an empty field.
  expect([...((sent?.body ?? new FormData()) as FormData).keys()]).toEqual([
    'countryIsoCode',
    'fileType1',
    'fileType2',
    'file1',
  ])
  expect(sent?.headers['Content-Type']).toBeUndefined() // the client adds it, with the boundary
})

// An empty code is sent all the same, and only then do the three terms go with it.
test.each([
  { inviteCode: 'X1', query: { inviteCode: 'X1' } },
  { inviteCode: '', query: { inviteCode: '', aeCode: '6001', accCommission: 'FX:0', accGroup: 'STD' } },
])('invite code "$inviteCode"', async ({ inviteCode, query }) => {
  const requestBody = { inviteCode, aeCode: '6001', accCommission: 'FX:0', accGroup: 'STD' }
  await accountRegisterApi.patchBasicAccOpen({ basicAccOpenAppId: 5, requestBody })
  expect(backEnd.calls()).toMatchObject([{ path: '/api/as/basic-acc-open/5', query, body: undefined }])
})

test.each([
  { locale: 'vn', lang: 'vi-VN' },
  { locale: 'jp', lang: undefined },
] as const)('the questionnaire in $locale', async ({ locale, lang }) => {
  appStore.setState({ locale })
  // No `companyId` is passed below, so the operation falls back to this one, provided that the
  // account stage store holds no user with a company.
  authStore.setState({ companyId: '20' })
  await accountRegisterApi.getUserQuestionnaire({})
  expect(backEnd.calls()[0]?.query).toEqual({ templateCode: 'KP-KYC', companyId: '20', ...(lang && { lang }) })
})

test.each([
  { data: {}, seconds: 120 },
  { data: { nextRetryTimestamp: '2026-01-01T00:00:45.900Z' }, seconds: 45 },
])('another code may be asked for after $seconds s', async ({ data, seconds }) => {
  // The wait is counted from the present time, so the clock has to stand still: 45.9 s ahead gives
  // 45, and a reply without a time gives 120.
  jest.useFakeTimers({ now: new Date('2026-01-01T00:00:00Z') })
  backEnd.on('POST /api/as/acc-reg/send-otp', backEnd.data(data))
  const successAction = jest.fn()
  await accountRegisterApi.sendOtpForDuplicatedUser({ requestBody: { appRef: 7, otpType: 'EMAIL' }, successAction })
  expect(successAction).toHaveBeenCalledWith(seconds)
  jest.useRealTimers()
})

const STATUS = 'POST /api/as/acc-reg/status'
test.each([
  { answer: { body: { resultSet: [{ appCode: 'A1' }], ddPageTotal: 3 } }, steps: [['A1', 3]], told: '' },
  { answer: backEnd.refusal('AS-005'), steps: ['No relevant data found. (AS-005)'], told: '' },
  { answer: { status: 500, text: 'oops' }, steps: ['System Error occur'], told: 'System Error occur' },
])('a search for registrations: $steps', async ({ answer, steps, told }) => {
  backEnd.on(STATUS, answer)
  // Both callbacks write to this one list, so comparing it also shows that just one of them ran,
  // and once.
  const seen: unknown[] = []
  await accountRegisterApi.getAccountRegisterStatus({
    payload: { aeCode: '6001', sort: 'crtTime' },
    successAction: ({ resultSet, ddPageTotal }) => seen.push([resultSet[0]?.appCode, ddPageTotal]),
    failAction: message => seen.push(message),
  })
  expect(seen).toEqual(steps)
  expect(toastStore.getState().text).toBe(told)
  // The caller's `sort` replaces the default "aeCode", while the order and `sortId` that it left
  // out are filled in.
  expect(backEnd.received(STATUS)).toEqual([{ aeCode: '6001', sort: 'crtTime', sortOrder: 'DESC', sortId: 'aeCode' }])
})

test('an applicant goes on where a reply leaves out what the step can do without', async () => {
  // The reply has no id; the 7 expected below comes from the request.
  backEnd.on('GET /api/as/acc-reg/7', backEnd.data({ statusStr: 'SUBMITTED' }))
  backEnd.on('POST /api/as/acc-reg/7/address-proof/upload', backEnd.data(null))
  backEnd.on('GET /api/qs/user-questionnaire/search', backEnd.data(null))
  const proof = { fileType: 'BANK_STATEMENT', file: photo('proof.jpg') } as const
  expect(await accountRegisterApi.getAccountRegister({ id: 7 })).toMatchObject({ data: { id: 7 } })
  expect(await accountRegisterApi.uploadAddressDocument({ accRegId: 7, requestBody: proof })).toMatchObject({
    data: {},
  })
  expect(await accountRegisterApi.getUserQuestionnaire({})).toMatchObject({ data: { sectionList: [] } })
})
