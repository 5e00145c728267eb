/*
 * Runs the survey form against a made-up back end, from a form saved in storage to the screen that
 * it ends on. The set-up answers every call with success, and a test replaces single answers,
 * before opening for what the form loads and after it for what a submission meets. What counts is
 * which calls were sent, which route is open and what the toast says.
 */
import { accountStageStore, authStore, systemContextStore } from '@/core/state'
import { getData, removeData, storeData } from '@/core/storage'
import { hideToast, toast, toastStore } from '@/core/toast'
import { act, backEnd, fireEvent, openRoute, press, renderScreen, screen, settle } from '@/testing'
import { held } from '@/testing/account'
import { SurveyForm } from './SurveyForm'

const QUESTIONS = 'GET /api/qs/user-questionnaire/search'
const GROUPS = 'GET /api/as/acc-reg/get-commission-settings/5/CLIENT'
const RECORD = 'GET /api/as/acc-reg/5'
const ACCOUNT = 'POST /api/as/acc-reg/update-trading-account'
const ANSWERS = 'POST /api/qs/user-questionnaire'
const SUBMIT = 'PATCH /api/as/acc-reg/5/submit'

const why = { questionPublishId: 8, title: 'Why?', required: true, answer: { answerType: 'TEXT' } }
const questionnaire = backEnd.data({ questionnairePublishId: 2, sectionList: [{ questionList: [why] }] })
/**
 * A complete form: a test that alters nothing can press "Next" at once.
 */
const filled = {
  ...{ tradingPlatform: 'MT5', accountGroup: 'PRO', leverage: '1:1000', tncRead: true },
  questionnaireAnswers: { 8: { value: 'Because' } },
}
const record = (statusStr: string) => backEnd.data({ id: 5, statusStr })
const told = () => toastStore.getState().text

/**
 * The saved form is stored before the screen is rendered, so that it is there to be read. The two
 * further routes are those that the form can move on to.
 */
async function open(saved: unknown = filled) {
  await storeData('REGISTER_SURVEY', JSON.stringify(saved))
  renderScreen('SURVEY_FORM', SurveyForm, { accRegId: 5, accRegType: 'CLIENT' }, [
    'OPEN_AC_SUCCESS',
    'REGISTER_MANUAL_VERIFY',
  ])
  await settle()
}

beforeEach(() => {
  authStore.getState().setAccessToken('token')
  accountStageStore.setState({ authenticatedUser: { id: 7, companyId: 10 } })
  backEnd.on(QUESTIONS, questionnaire)
  backEnd.on(GROUPS, backEnd.data({ accountGroup: 'STD,PRO' }))
  backEnd.on(RECORD, record('PENDING'))
  for (const call of [ACCOUNT, ANSWERS, SUBMIT]) backEnd.on(call, backEnd.data(null))
})

test('a saved form is submitted once, and is gone afterwards', async () => {
  await open()
  // The form has opened with a pending registration; from here on a read finds it submitted.
  backEnd.on(RECORD, record('SUBMITTED'))
  // Two presses in one go. The lists below, with one body each, show that the second sent nothing.
  await Promise.all([fireEvent.press(screen.getByRole('button', { name: 'Next' })), press('Next')])
  await settle()
  expect(backEnd.received(ACCOUNT)).toEqual([
    { appRef: 5, platformCode: expect.stringMatching(/^MT5_/), accLeverage: '1:1000', accGroup: 'PRO' },
  ])
  expect(backEnd.received(ANSWERS)).toMatchObject([
    { questionnairePublishId: 2, userId: 7, refId: '5', questionPublishIdToUserAnswerMap: { 8: 'Because' } },
  ])
  expect(openRoute()?.name).toBe('OPEN_AC_SUCCESS')
  expect(accountStageStore.getState().accountStage).toMatchObject({ kyc: true, statusId: 1 })
  expect(await getData('REGISTER_SURVEY')).toBeUndefined()
})

// The first two aren't records at all; the others have sound account fields and only their answers
// are damaged.
test.each([
  [[1]],
  ['text'],
  [{ ...filled, questionnaireAnswers: 4 }],
  [{ ...filled, questionnaireAnswers: { 8: null } }],
])('the damaged saved form %j counts as unanswered', async saved => {
  await open(saved)
  await press('Next')
  expect(screen.getByText('Please enter')).toBeTruthy()
  expect(backEnd.calls(ACCOUNT)).toEqual([])
})

test('a change is saved at once, but not after a log-out', async () => {
  await open()
  fireEvent.changeText(screen.getByLabelText('Why?'), 'Fun')
  expect(await getData('REGISTER_SURVEY')).toMatch('"value":"Fun"')
  act(() => authStore.getState().setAccessToken(''))
  // Emptied by hand after the log-out, so that whatever is found at the end could only come from
  // the late change.
  await removeData('REGISTER_SURVEY')
  fireEvent.changeText(screen.getByLabelText('Why?'), 'Late')
  expect(await getData('REGISTER_SURVEY')).toBeUndefined()
})

test.each([
  ['the questions', QUESTIONS, questionnaire],
  ['the account groups', GROUPS, backEnd.data({ accountGroup: 'STD,PRO' })],
  ['the commissions', RECORD, record('PENDING')],
])('nothing can be submitted until %s are there, which are asked for again', async (_, call, answer) => {
  jest.useFakeTimers({ doNotFake: ['setImmediate'] })
  // Two failures and then the answer: the first falls to the opening, the second to the first wait
  // of 3000 ms, the answer to the second wait.
  backEnd.on(call, 'no answer', 'no answer', answer)
  await open()
  const next = () => screen.getByRole('button', { name: 'Next' })
  const again = async () => {
    await act(async () => jest.advanceTimersByTime(3000))
    await settle()
  }
  expect(next()).toBeDisabled()
  expect(told()).not.toBe('')
  // The toast is cleared after the first failure, so an empty one after the second shows that the
  // repeat was silent.
  act(hideToast)
  await again()
  expect(told()).toBe('') // once, not every three seconds
  expect(next()).toBeDisabled()
  await again()
  expect(next()).toBeEnabled()
  jest.useRealTimers()
})

test('a registration whose invitation has expired goes back to the wizard, which asks for another', async () => {
  backEnd.on(RECORD, backEnd.refusal('AS-375'))
  await open()
  expect(openRoute()?.name).toBe('REGISTER_MANUAL_VERIFY')
  expect(told()).toMatch('No valid invite code')
})

test('why a log-in has ended stays to be read when the form’s answers come after it', async () => {
  // All three reads wait for the same refusal, which is let go only after the log-out and its
  // toast.
  const late = held(backEnd.refusal('AS-017', 401))
  for (const call of [QUESTIONS, GROUPS, RECORD]) backEnd.on(call, late.answer)
  await open()
  act(() => {
    authStore.getState().setAccessToken('')
    toast('Login expired')
  })
  late.release()
  await settle()
  expect(told()).toBe('Login expired')
})

test('a group that isn’t on offer isn’t sent', async () => {
  // The saved group is PRO, which this offer lacks.
  backEnd.on(GROUPS, backEnd.data({ accountGroup: 'STD,ECN' }))
  await open()
  await press('Next')
  expect(screen.getByText('Please select account group')).toBeTruthy()
  expect(backEnd.calls(ACCOUNT)).toEqual([])
})

test('when one save fails, the other is waited for and nothing is submitted', async () => {
  const reply = held(backEnd.data(null))
  backEnd.on(ACCOUNT, backEnd.refusal('AS-001'))
  backEnd.on(ANSWERS, reply.answer)
  await open()
  const next = () => screen.getByRole('button', { name: 'Next' })
  fireEvent.press(next())
  await settle()
  // The account has been refused by now, but the answers are still held back, and the button stays
  // disabled until they are in as well.
  expect(next()).toBeDisabled()
  reply.release()
  await settle()
  expect(next()).toBeEnabled()
  expect(backEnd.calls(SUBMIT)).toEqual([])
})

// After a failed submission the registration is read again, and its status decides: checked or
// approved means that it has arrived, pending or rejected that it hasn't, and then the refusal is
// told.
test.each([
  { status: 'CHECKED', route: 'OPEN_AC_SUCCESS', message: /^$/ },
  { status: 'APPROVED', route: 'OPEN_AC_SUCCESS', message: /^$/ },
  { status: 'PENDING', route: 'SURVEY_FORM', message: /AS-010/ },
  { status: 'REJECTED', route: 'SURVEY_FORM', message: /AS-010/ },
])('a failed submission of a registration that is then $status ends on $route', async ({ status, route, message }) => {
  backEnd.on(SUBMIT, backEnd.refusal('AS-010', 500))
  await open()
  // Set after the opening, so that it is the read following the failed submission that meets this
  // status.
  backEnd.on(RECORD, record(status))
  await press('Next')
  expect(openRoute()?.name).toBe(route)
  expect(told()).toMatch(message)
})

test('a submission that arrived while nothing could be read is found at the next press', async () => {
  backEnd.on(SUBMIT, backEnd.refusal('AS-010', 500))
  await open()
  // The first read fails, which leaves open whether the submission arrived; the second, at the
  // next press, finds it.
  backEnd.on(RECORD, backEnd.refusal('AS-010', 500), record('SUBMITTED'))
  await press('Next')
  await press('Leave')
  expect(systemContextStore.getState().warningAlert?.title).toBe('Reminder')
  // Changed after the answers were sent, so this text is not among those that count.
  fireEvent.changeText(screen.getByLabelText('Why?'), 'Still')
  await press('Next')
  // A single call for the account over both presses: the second press looked for the registration
  // and didn't save again.
  expect([openRoute()?.name, backEnd.calls(ACCOUNT).length]).toEqual(['OPEN_AC_SUCCESS', 1])
  expect(told()).toMatch('with the answers you gave before')
  expect(systemContextStore.getState().warningAlert).toBeUndefined()
})
