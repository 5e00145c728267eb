import { accountStageStore, appContentStore, authStore } from '@/core/state'
import { toastStore } from '@/core/toast'
import { pickPhotos } from '@/platform/photos'
import { act, backEnd, fireEvent, network, openRoute, press, renderScreen, screen, settle } from '@/testing'
import { held } from '@/testing/account'
import { BindCreditCard } from './BindCreditCard'

jest.mock('@/platform/photos')

const [CREATE, UPLOAD, SUBMIT] = ['', '/file', '/submit'].map(end => `POST /api/as/bank-info${end}`) as [
  string,
  string,
  string,
]
const CHECK = 'GET /api/as/bank-info/validate-iban'
const OVERVIEW = 'GET /api/cs/client/overview'
const [good, refused] = [backEnd.data(5), backEnd.refusal('AS-001')]
const type = (placeholder: string | RegExp, text: string) =>
  fireEvent.changeText(screen.getByPlaceholderText(placeholder), text)

async function fill() {
  const photo = { uri: 'data:image/png;base64,AAAA', width: 1, height: 1 }
  jest.mocked(pickPhotos).mockResolvedValue([
    { ...photo, name: 'a.png', type: 'image/png' },
    { ...photo, name: '', type: '' },
  ])
  authStore.setState({ accessToken: 'token' })
  accountStageStore.setState({ clientInfo: { id: 7 } as never })
  appContentStore.setState({
    bankLocationMetaData: [{ location: 'FR', name: 'France', allowInputIban: true, isIbanRequired: true }] as never,
    bankMetaData: [{ code: 'SL', name: 'Soleil', location: 'FR', swiftCode: 'SOLEFRPP' }] as never,
  })
  for (const call of [CREATE, UPLOAD, SUBMIT]) backEnd.on(call, good)
  backEnd.on(CHECK, backEnd.data(true))
  backEnd.on(OVERVIEW, backEnd.data({ liveAccounts: [{ accountCode: '1' }] }))
  renderScreen('BIND_CREDIT_CARD', BindCreditCard, undefined, ['BIND_CARD_SUCCESS'])
  for (const [field, option] of [
    [/^Bank Location/, 'France'],
    [/^Bank Name/, 'SL - Soleil'],
  ] as const) {
    await press(field)
    await press(option)
    await screen.findByRole('button', { name: new RegExp(`${field.source}.*${option}`) }, { timeout: 10_000 })
  }
  type('Account number', '12 34-x5')
  type('Enter account holder name', ' Ann ')
  type('Enter bank address', 'Paris')
  type(/IBAN/, 'FR14')
  await press('Click to upload file')
}

test('what stood in the form at the press is checked and sent, once', async () => {
  await fill()
  const check = held(backEnd.data(true))
  backEnd.on(CHECK, check.answer)
  fireEvent.press(screen.getByRole('button', { name: 'Submit' }))
  await settle()
  type('Account number', '999')
  await press('Submit')
  await act(async () => check.release())
  await settle()
  expect(backEnd.received(CREATE)).toMatchObject([
    { bankAccNo: '12345', bankAccName: 'Ann', bankCode: 'SL', swiftCode: 'SOLEFRPP', iban: '', clientUserId: '7' },
  ])
  const files = backEnd.calls(UPLOAD).map(({ body }) => (body as unknown as Map<string, File>).get('file')?.name)
  expect(files).toEqual(['a.png', expect.stringMatching(/^upload_\d+\.jpg$/)])
  expect(openRoute()?.name).toBe('BIND_CARD_SUCCESS')
})

test.each([
  { when: 'the IBAN is wrong', call: CHECK, answers: [backEnd.data(false)], submitted: 0, told: /^$/ },
  { when: 'no photo arrives', call: UPLOAD, answers: [refused], submitted: 0, told: /AS-001/ },
  { when: 'one photo of two arrives', call: UPLOAD, answers: [refused, good], submitted: 1, told: /AS-001/ },
])('when $when, $submitted applications are submitted', async ({ call, answers, submitted, told }) => {
  jest.spyOn(console, 'log').mockImplementation()
  await fill()
  backEnd.on(call, ...answers)
  await press('Submit')
  expect(toastStore.getState().text).toMatch(told)
  expect(backEnd.received(SUBMIT)).toHaveLength(submitted)
  expect(openRoute()?.name).toBe(submitted ? 'BIND_CARD_SUCCESS' : 'BIND_CREDIT_CARD')
})

const bound = { bankCode: 'SL', bankAccNo: '12345', status: 'P' }
const overview = (...banks: object[]) => backEnd.data({ banks })

test('a submission whose answer is lost is looked for at once, and nothing can be corrected before', async () => {
  await fill()
  backEnd.on(SUBMIT, 'no answer')
  backEnd.on(OVERVIEW, 'no answer', refused, overview(bound))
  const submit = screen.getByRole('button', { name: 'Submit' })
  fireEvent.press(submit)
  await settle()
  type('Enter account holder name', 'Anne')
  await act(async () => network.set({ isConnected: true }))
  await settle()
  expect(submit).toBeDisabled()
  expect(screen.getByPlaceholderText('Enter account holder name')).toHaveDisplayValue(' Ann ')
  await act(async () => network.set({ isConnected: true }))
  await settle()
  expect([backEnd.calls(CREATE).length, backEnd.received(SUBMIT)]).toEqual([1, [{ id: 5 }]])
  expect(openRoute()).toMatchObject({ name: 'BIND_CARD_SUCCESS', params: { bankAccNo: '12345' } })
  expect(toastStore.getState().text).toBe('')
})

test.each([
  { when: 'it never arrived', there: [] },
  { when: 'one that was turned down before is there', there: [{ ...bound, status: 'R' }] },
])('after a lost submission the same application goes again: $when', async ({ there }) => {
  await fill()
  backEnd.on(SUBMIT, 'no answer', good)
  backEnd.on(OVERVIEW, overview(...there))
  await press('Submit')
  expect(openRoute()?.name).toBe('BIND_CREDIT_CARD')
  await press('Submit')
  expect([backEnd.calls(CREATE).length, backEnd.received(SUBMIT)]).toEqual([1, [{ id: 5 }, { id: 5 }]])
  expect(openRoute()?.name).toBe('BIND_CARD_SUCCESS')
})

test('who goes back before the submission has bound nothing', async () => {
  await fill()
  const upload = held(good)
  backEnd.on(UPLOAD, upload.answer)
  fireEvent.press(screen.getByRole('button', { name: 'Submit' }))
  await settle()
  screen.unmount()
  upload.release()
  await settle()
  expect(backEnd.calls(UPLOAD)).not.toEqual([])
  expect(backEnd.calls(SUBMIT)).toEqual([])
})
