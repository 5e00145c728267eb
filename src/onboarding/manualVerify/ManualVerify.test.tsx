/*
 * Plays the registration wizard through its screen, with a mocked back end, photo picker and
 * camera. The setup gives answers for a run that succeeds; a test replaces those it is about, then
 * types and presses like a user. Results are read from the heading, the toast, the open route and
 * the requests received. Answers have to be replaced before the press that asks for them, and many
 * tests swap them halfway to let the back end's state move on.
 */
import { rootNavigationRef } from '@/core/routes'
import { accountStageStore, authStore, emptyAccountStage, systemContextStore } from '@/core/state'
import { getData, storeData } from '@/core/storage'
import { toastStore } from '@/core/toast'
import * as cameraAccess from '@/platform/cameraAccess'
import * as permissions from '@/platform/permissions'
import * as photos from '@/platform/photos'
import { act, backEnd, fireEvent, openRoute, press, renderScreen, screen, settle } from '@/testing'
import { held, offerAccount } from '@/testing/account'
import { ManualVerify } from './ManualVerify'

/**
 * In these paths 3 is the basic application and 5 the registration, the same ids that `listed` and
 * the creation give out.
 */
const RECORD = 'GET /api/as/acc-reg/5'
const CREATE = 'POST /api/as/acc-reg'
const INVITE = 'PATCH /api/as/basic-acc-open/3'
const UPLOAD = 'POST /api/as/acc-reg/5/id-doc/upload'
const PERSON = 'PATCH /api/as/acc-reg/5/personal-info'
const PROOF = 'POST /api/as/acc-reg/5/address-proof/upload'
const VERIFY = 'POST /api/acs/otp/verify'
const UPDATE = 'POST /api/as/acc-update'
const SKIP = 'Skip and proceed to account opening'

const user = { id: 7, companyId: 10, email: 'ann@korvel.test', phone: '852-51234567' }
const countries = [
  { desc: 'China', value: 'CN' },
  { desc: 'France', value: 'FR' },
]
/**
 * Both contacts are verified, so the wizard goes on to the document. `known` adds the verified
 * person, which takes it on to the address.
 */
const contacted = { id: 5, accRegType: 'CLIENT', isMobileVerified: true, isEmailVerified: true }
const known = { ...contacted, isPersonalInfoVerified: true }
/**
 * With this French nationality the tests are asked for a proof of address; the one that uses China
 * isn't. The month is text here and goes out as a number.
 */
const person = { firstName: 'Ann', lastName: 'Lee', nationality: 'FR', dobYear: '1990', dobMonth: '4', dobDay: '17' }
const photo = { uri: 'data:image/png;base64,AAAA', name: 'a.png', type: 'image/png', width: 1, height: 1 }

const LIST = 'GET /api/as/app/client'
/** The user's applications, with a registration of this status. */
const listed = (status?: string) =>
  backEnd.data([{ id: 3, appType: 'basic-acc-open' }, ...(status ? [{ id: 5, appType: 'acc-reg', status }] : [])])

/** With a record, the user has that registration pending. */
async function open(record?: object, list = listed(record && 'Pending')) {
  // Set before rendering, since the wizard asks for the list as it opens. Without a record the
  // default list holds the basic application alone.
  backEnd.on(LIST, list)
  // Replaces the answer of the setup. Without a record that answer stays, and a registration
  // created during the test is read as `contacted`.
  if (record) backEnd.on(RECORD, backEnd.data(record))
  renderScreen('REGISTER_MANUAL_VERIFY', ManualVerify, undefined, ['SURVEY_FORM', 'OPEN_AC_SUCCESS'])
  await settle()
}
const heading = () => screen.queryByRole('header')?.props.children
const told = () => toastStore.getState().text
/** A button takes one press a second. */
function pressAgain(name: string) {
  // Freezes the clock a second ahead of its present reading. As the next call starts from the
  // frozen value, repeated presses move on: frozen at 5000, it goes to 6000 and then to 7000.
  jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 1000)
  return press(name)
}
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text)
/** Presses without waiting for the answer. */
async function begin(name: string) {
  // Used with a held answer: the request is under way when this returns, so the test can step back
  // or open another screen before the answer is released.
  fireEvent.press(screen.getByRole('button', { name }))
  await settle()
}
async function openCamera(kind: RegExp) {
  // Starts at the disclaimer: ticks its box, goes on to the choice of document and opens the
  // camera for the given kind.
  fireEvent.press(screen.getByRole('checkbox'))
  await press('Next')
  await press(kind)
  await settle()
}

beforeEach(() => {
  offerAccount()
  accountStageStore.setState({ authenticatedUser: user })
  jest.spyOn(photos, 'pickPhotos').mockResolvedValue([photo])
  backEnd.on('GET /api/acs/info', backEnd.data(user))
  backEnd.on('GET /api/ss/application/data/all', backEnd.data(countries))
  backEnd.on(RECORD, backEnd.data(contacted))
  backEnd.on(CREATE, backEnd.data({ appRef: 5 }))
  for (const call of [INVITE, PERSON, UPDATE, 'POST /api/acs/otp/send']) backEnd.on(call, backEnd.data(null))
})
// Undoes the frozen clock and the replaced picker, and gives back real timers, so that neither
// reaches the next test.
afterEach(() => {
  jest.restoreAllMocks()
  jest.useRealTimers()
})

describe('resuming', () => {
  const other = { duplicateUserEmail: 'old@korvel.test' }
  // The earliest gap decides: mobile, e-mail, document, person, address. A document that has been
  // read but isn't marked valid is shown for confirmation even if the person is verified. An
  // address with one filled field, here the postal code, is confirmed instead of uploaded. An old
  // account counts as a duplicate unless its address is the contact of this registration.
  test.each([
    [{ id: 5 }, 'Mobile'],
    [{ id: 5, isMobileVerified: true }, 'Email'],
    [contacted, 'Manual verification'],
    [{ ...contacted, idDocuments: {} }, 'Confirm ID Information'],
    [{ ...known, idDocuments: {}, addressInfo: { address1: null } }, 'Confirm ID Information'],
    [{ ...known, accRegType: 'IB', isAddressVerified: true }, 'Commission Plan'],
    [{ ...known, addressInfo: { address1: null } }, 'Upload address proof'],
    [{ ...known, addressInfo: { postalCode: '1' } }, 'Confirm Residential Address'],
    [{ ...known, duplicateUserInfo: other, contactInfo: { email: 'old@korvel.test' } }, 'Upload address proof'],
    [{ ...known, duplicateUserInfo: other }, 'Document already registered'],
  ])('%j opens %s', async (record, step) => {
    await open(record)
    expect(heading()).toBe(step)
  })

  test('a broker gets a client’s registration at once, and shows no document again', async () => {
    // An IB account without a live one makes the user a broker here. The record that is read
    // afterwards has no verified person, so going straight to the address follows from these
    // accounts.
    accountStageStore.setState({ accountOverview: { liveAccounts: [], ibAccounts: [{}] } as never })
    await open()
    expect(backEnd.received(CREATE)).toEqual([{ basicAccountOpeningAppRef: 3, accountType: 'CLIENT' }])
    expect(heading()).toBe('Upload address proof')
  })

  test('a broker whose registration can’t be made isn’t left on an empty page', async () => {
    // With fake timers the message can be checked before the page closes, which happens once the
    // second has been advanced. `setImmediate` stays real.
    jest.useFakeTimers({ doNotFake: ['setImmediate'] })
    accountStageStore.setState({ accountOverview: { liveAccounts: [], ibAccounts: [{}] } as never })
    backEnd.on(CREATE, backEnd.refusal('AS-001'))
    await open()
    expect(told()).toMatch('AS-001')
    act(() => jest.advanceTimersByTime(1000))
    expect(openRoute()?.name).toBe('MAIN')
  })

  test('a valid document of a listed country needs no proof of address after a break either', async () => {
    // The reading comes from the stored record, not from an upload in this session. It is
    // confirmed unchanged, so no personal data is sent before the questionnaire opens.
    const idDocuments = { docVerifyResult: 'VALID' }
    await open({ ...known, idDocuments, personalInfo: { ...person, nationality: 'CN', idNo: 'K1' } })
    await press('Confirm')
    expect([openRoute()?.name, backEnd.calls(PERSON)]).toEqual(['SURVEY_FORM', []])
  })

  test('a registration that was submitted elsewhere is left alone', async () => {
    backEnd.on(RECORD, backEnd.data({ ...known, statusStr: 'SUBMITTED' }))
    // The list is passed by hand because `open` would otherwise leave the registration out of it.
    await open(undefined, listed('Submitted'))
    expect(told()).toMatch('Account data is under review')
    expect(accountStageStore.getState().accountStage.statusId).toBe(1)
    expect([openRoute()?.name, backEnd.calls(CREATE)]).toEqual(['MAIN', []])
  })

  test('one whose invitation has expired gives way to a new invite code', async () => {
    accountStageStore.setState({ accountStage: { ...emptyAccountStage, ibCodeExpired: true } })
    // The refused record leads to a cancellation without a toast. The code OLD then creates a
    // registration whose record is still refused, so the user is asked again. Once the record can
    // be read, NEW gets through, which makes two creations.
    backEnd.on(RECORD, backEnd.refusal('AS-375'))
    backEnd.on('PATCH /api/as/acc-reg/5/cancel', backEnd.data(null))
    await open(undefined, listed('Pending'))
    expect([heading(), backEnd.calls('PATCH /api/as/acc-reg/5/cancel').length]).toEqual(['Please enter invite code', 1])
    expect([told(), accountStageStore.getState().accountStage.ibCodeExpired]).toEqual(['', false])
    backEnd.on('GET /api/acs/token', backEnd.data({ data: {} }))
    type('Please enter invite code', 'OLD')
    await press('Next')
    expect([heading(), told()]).toEqual(['Please enter invite code', expect.stringMatching('No valid invite code')])
    backEnd.on(RECORD, backEnd.data(contacted))
    type('Please enter invite code', 'NEW')
    await pressAgain('Next')
    expect([heading(), backEnd.calls(CREATE).length]).toEqual(['Manual verification', 2])
  })

  test.each([
    { what: 'registration', list: undefined, isLeft: false, ends: 'MAIN' },
    { what: 'registration', list: undefined, isLeft: true, ends: 'AUTH' },
    { what: 'list', list: backEnd.refusal('AS-010'), isLeft: false, ends: 'MAIN' },
  ])('an unreadable $what closes the wizard and no other screen (left: $isLeft)', async ({ list, isLeft, ends }) => {
    jest.useFakeTimers({ doNotFake: ['setImmediate'] })
    // The empty array counts as a record for `open`, so a pending registration is listed, but it
    // holds no id or other field to go on with.
    await open([], list) // no record
    expect(told()).toMatch('An unknown error occurred')
    // Leaves the wizard before the delayed closing is due. The closing must then not take away the
    // screen that has been opened since.
    if (isLeft) act(() => rootNavigationRef.goBack())
    if (isLeft) act(() => rootNavigationRef.navigate('AUTH', undefined))
    act(() => jest.advanceTimersByTime(1000))
    expect(openRoute()?.name).toBe(ends)
  })
})

test('the overlay is on until the first step shows', async () => {
  // The list is held back, which keeps the wizard between opening and its first step, where the
  // overlay can be observed.
  const reply = held(listed())
  backEnd.on(LIST, reply.answer)
  await open(undefined, reply.answer as never)
  expect(systemContextStore.getState().globalLoading).toBe(true)
  reply.release()
  await settle()
  expect([systemContextStore.getState().globalLoading, heading()]).toEqual([false, 'Please enter invite code'])
})

describe('a registration whose creation has lost its answer', () => {
  const CANCEL = 'PATCH /api/as/acc-reg/5/cancel'
  async function loseAnswer(record: object) {
    // The first creation reaches the back end as registration 5 but its answer is lost; a second
    // one would give 6.
    backEnd.on(CREATE, 'no answer', backEnd.data({ appRef: 6 }))
    backEnd.on(RECORD, backEnd.data(record))
    backEnd.on('GET /api/as/acc-reg/6', backEnd.data({ ...contacted, id: 6 }))
    backEnd.on('GET /api/acs/token', backEnd.data({ data: {} }))
    backEnd.on(CANCEL, backEnd.data(null))
    await open()
    type('Please enter invite code', 'OLD')
    await press('Next')
    expect(heading()).toBe('Please enter invite code')
    // Changed after the first press, so that press still finds no registration and stays on the
    // invitation. The next one finds 5 pending.
    backEnd.on(LIST, listed('Pending'))
  }

  test('is gone on with at the next press, and no step leads back to the invitation', async () => {
    // The record carries the code that is typed, so registration 5 is kept. It has no verified
    // mobile number, hence that step.
    await loseAnswer({ id: 5, accRegType: 'CLIENT', inviteCode: 'OLD' })
    await pressAgain('Next')
    expect([heading(), backEnd.calls(CREATE).length, backEnd.calls(CANCEL)]).toEqual(['Mobile', 1, []])
    expect(screen.queryByRole('button', { name: 'Back' })).toBeNull()
  })

  test.each([
    { stands: 'nothing', more: {}, created: 2, cancelled: 1 },
    { stands: 'a document', more: { idDocuments: {} }, created: 1, cancelled: 0 },
  ])('gives way to another invitation while $stands is on it', async ({ more, created, cancelled }) => {
    // Here the typed code differs from the one on the record. With nothing uploaded, 5 is
    // cancelled and 6 created; with a document on it, 5 is kept despite the new code, and the
    // document is confirmed next.
    await loseAnswer({ ...contacted, inviteCode: 'OLD', ...more })
    type('Please enter invite code', 'NEW')
    await pressAgain('Next')
    expect([backEnd.calls(CREATE).length, backEnd.calls(CANCEL).length]).toEqual([created, cancelled])
    expect(heading()).toBe(cancelled ? 'Manual verification' : 'Confirm ID Information')
  })
})

describe('the invite code', () => {
  test('a stored code is sent as it is, and one with commissions makes a broker', async () => {
    // The mixed case shows that the code isn't changed on its way. The commission settings in the
    // answer turn the account type to IB.
    await storeData('IB_REGISTER_TOKEN', 'aBc')
    backEnd.on('GET /api/acs/token', backEnd.data({ data: { ibCommissionSettings: [{}] } }))
    await open()
    await press('Next')
    expect(backEnd.received(INVITE)).toEqual([{ inviteCode: 'aBc' }])
    expect(backEnd.received(CREATE)).toMatchObject([{ accountType: 'IB' }])
    expect(systemContextStore.getState().globalLoading).toBe(false)
  })

  test('skipping loads the company’s terms where they are lacking, and forgets the stored code', async () => {
    await storeData('IB_REGISTER_TOKEN', 'aBc')
    // Without an e-mail address the wizard stops at that contact after the skip, which is why no
    // registration has been created by the end.
    accountStageStore.setState({ authenticatedUser: { ...user, email: '' } })
    backEnd.on('GET /api/acs/info', backEnd.data({ ...user, email: '' }))
    await open()
    await press(SKIP)
    expect(backEnd.received(INVITE)).toMatchObject([{ inviteCode: '', aeCode: '6001', accGroup: 'STD' }])
    expect(await getData('IB_REGISTER_TOKEN')).toBeFalsy()
    expect([heading(), backEnd.calls(CREATE)]).toEqual(['Email', []])
  })

  test('without the terms, skipping sends nothing', async () => {
    // Replaces the offer with one that has a group but no `aeCode`. The terms are then incomplete,
    // and the invitation mustn't be sent with a gap.
    backEnd.on('GET /api/acs/token', backEnd.data({ data: { accountGroup: 'STD' } }))
    await open()
    await press(SKIP)
    expect(told()).toMatch('System Error occur')
    expect(backEnd.calls(INVITE)).toEqual([])
  })
})

test('a contact is written only after its code, and an accepted code isn’t checked again', async () => {
  // The answers are used up in this order: address taken, address free, code refused, code
  // accepted, update refused, update accepted. The last press repeats the update alone, so there
  // are two checks of the code, not three.
  backEnd.on('GET /api/acs/check-email/10/new%40korvel.test', backEnd.data(true), backEnd.data(false))
  backEnd.on(VERIFY, backEnd.refusal('ACS-110'), backEnd.data('proof'))
  backEnd.on(UPDATE, backEnd.refusal('AS-001'), backEnd.data(null))
  authStore.getState().setCompanyId('10')
  await open({ id: 5, isMobileVerified: true })
  type('Email', 'new@korvel.test')
  await press('Next')
  expect(told()).toMatch('Account already linked')
  await pressAgain('Next')
  type('Verification code', '123456')
  await press('Next')
  expect(backEnd.calls(UPDATE)).toEqual([])
  await pressAgain('Next')
  // The back end shows the address as verified from here on, which lets the wizard move past the
  // contact after the second update.
  backEnd.on(RECORD, backEnd.data(contacted))
  await pressAgain('Next')
  expect(backEnd.calls(VERIFY)).toHaveLength(2)
  const updateItemList = [{ updateType: 'email', oldData: '', newData: 'new@korvel.test' }]
  expect(backEnd.received(UPDATE)).toMatchObject([{ updateItemList }, { updateItemList, clientUserId: '7' }])
  expect(heading()).toBe('Manual verification')
})

test('a contact that was written without an answer isn’t turned down as somebody’s at the next press', async () => {
  backEnd.on('GET /api/acs/check-email/10/new%40korvel.test', backEnd.data(false))
  backEnd.on(VERIFY, backEnd.data('proof'))
  // The first update is carried out but its answer is lost, so the second is refused because the
  // address is in use, by this very user. The record then shows it as verified, and the wizard
  // goes on.
  backEnd.on(UPDATE, 'no answer', backEnd.refusal('AS-312'))
  authStore.getState().setCompanyId('10')
  await open({ id: 5, isMobileVerified: true })
  type('Email', 'new@korvel.test')
  await press('Next')
  type('Verification code', '123456')
  await press('Next')
  backEnd.on(RECORD, backEnd.data(contacted))
  await pressAgain('Next')
  expect([heading(), backEnd.calls(UPDATE).length]).toEqual(['Manual verification', 2])
})

test('the choice of the old account holds after a lost answer, without another code', async () => {
  const APPLY = 'PATCH /api/as/acc-reg/5/apply-duplicate-user'
  const VERIFY_OTHER = 'POST /api/as/acc-reg/verify-otp'
  const duplicateUserInfo = { duplicateUserEmail: 'old@korvel.test' }
  // Called twice, as the old account is confirmed with a code to its e-mail address and one to its
  // mobile number.
  const enterCode = async () => {
    type('Verification code', '123456')
    await press('Next')
  }
  backEnd.on('POST /api/as/acc-reg/send-otp', backEnd.data({}))
  backEnd.on(VERIFY_OTHER, backEnd.data(true))
  backEnd.on(APPLY, 'no answer', backEnd.data(true))
  await open({ ...contacted, duplicateUserInfo })
  fireEvent.press(screen.getByRole('radio', { name: /^Old Account/ }))
  await press('Next')
  await enterCode()
  // The choice is sent after the second code, and its answer is lost. What the record now says
  // would lead to the address step, so the stored '5' is what keeps the choice open. The next
  // press sends it again without a new code, and the stored value is removed.
  backEnd.on(RECORD, backEnd.data({ ...known, duplicateUserInfo, duplicateUserEmailVerified: true }))
  await enterCode()
  expect(await getData('REGISTER_OLD_ACCOUNT')).toBe('5')
  await pressAgain('Next')
  expect(await getData('REGISTER_OLD_ACCOUNT')).toBeUndefined()
  expect([backEnd.calls(APPLY).length, backEnd.calls(VERIFY_OTHER).length]).toEqual([2, 2])
  expect(heading()).toBe('Upload address proof')
})

test.each([
  { registration: '5', step: 'Document already registered' },
  { registration: '4', step: 'Upload address proof' },
])('the old account, chosen for $registration, is offered again after a break', async ({ registration, step }) => {
  // The stored choice is tied to a registration id. '5' is the one being opened and brings the
  // choice back; '4' belongs to another and is ignored.
  await storeData('REGISTER_OLD_ACCOUNT', registration)
  await open({
    ...known,
    duplicateUserInfo: { duplicateUserEmail: 'old@korvel.test' },
    duplicateUserEmailVerified: true,
  })
  expect(heading()).toBe(step)
  expect(!!screen.queryByRole('radio', { name: /^Old Account/ })).toBe(registration === '5')
})

describe('the identity document', () => {
  async function upload(reading: object) {
    // Fields in `reading` replace those of `person`, so a test can spoil a single value of an
    // otherwise valid document.
    backEnd.on(
      UPLOAD,
      backEnd.data({ verifyResult: 'VALID', personalInfo: { ...person, documentNumber: 'K1', ...reading } }),
    )
    await open(contacted)
    await openCamera(/^Passport/)
    await press('Choose from gallery')
  }
  async function rename(name: string) {
    await press('Edit')
    type('First Name', name)
    // The first press confirms the edit form, the second the details that show again after it.
    await press('Confirm')
    await press('Confirm')
  }

  test('an unchanged reading isn’t sent, but a correction that is taken back is', async () => {
    await upload({})
    // The trailing space is trimmed, so the name equals the reading and nothing goes out.
    await rename('Ann ')
    expect([heading(), backEnd.calls(PERSON)]).toEqual(['Upload address proof', []])
    // 'Anne' is saved first. 'Ann' is then sent although it matches the original reading, because
    // the comparison has to be with what was saved last.
    for (const name of ['Anne', 'Ann']) {
      await press('Back')
      await rename(name)
    }
    expect(backEnd.received(PERSON)).toMatchObject([{ firstName: 'Anne' }, { firstName: 'Ann', dobMonth: 4 }])
  })

  test('an empty nationality can be chosen although the document is valid', async () => {
    await upload({ nationality: null })
    // Nothing is sent while the nationality is missing. The next press marks the field as
    // required, and it is a button that opens the choice, not fixed text.
    await press('Confirm')
    expect(backEnd.calls(PERSON)).toEqual([])
    await pressAgain('Confirm')
    expect(screen.getByRole('button', { name: 'Country/Region' })).toBeTruthy()
    expect(screen.getByText('This field is required')).toBeTruthy()
  })

  test('waits for the list of countries, which is asked for again', async () => {
    jest.useFakeTimers({ doNotFake: ['setImmediate'] })
    // The first request for the countries is refused. The document buttons stay disabled until the
    // repeat, after three seconds of fake time, brings the list.
    backEnd.on('GET /api/ss/application/data/all', backEnd.refusal('SS-010'), backEnd.data(countries))
    await open(contacted)
    fireEvent.press(screen.getByRole('checkbox'))
    await press('Next')
    expect(screen.getByRole('button', { name: /^Passport/ })).toBeDisabled()
    await act(async () => jest.advanceTimersByTime(3000))
    await settle()
    expect(screen.getByRole('button', { name: /^Passport/ })).toBeEnabled()
  })

  test('isn’t photographed again when only the answer to its upload is lost', async () => {
    backEnd.on(UPLOAD, 'no answer')
    await open(contacted)
    await openCamera(/^Passport/)
    // Changed after the wizard has opened, so that the document appears on the record just when
    // the wizard looks for it after the lost answer.
    backEnd.on(RECORD, backEnd.data({ ...known, idDocuments: {}, personalInfo: { ...person, idNo: 'K1' } }))
    await press('Choose from gallery')
    await settle()
    expect(heading()).toBe('Confirm ID Information')
    expect(screen.getByText('K1')).toBeTruthy()
  })

  test('has a minute and more to arrive on a slow line', async () => {
    jest.useFakeTimers({ doNotFake: ['setImmediate'] })
    const reply = held(backEnd.data({ verifyResult: 'VALID', personalInfo: person }))
    backEnd.on(UPLOAD, reply.answer)
    await open(contacted)
    await openCamera(/^Passport/)
    await begin('Choose from gallery')
    // The answer comes after a full minute and still has to count, so the time limit of an upload
    // must be longer than that.
    await act(async () => jest.advanceTimersByTime(60_000))
    reply.release()
    await settle()
    expect(heading()).toBe('Confirm ID Information')
  })

  test('a refused camera leads to the settings once an opening; closing drops the front', async () => {
    // A camera exists but access is refused. The gallery still works, and moving from the front to
    // the back of the card mustn't open the settings a second time. After a cancel the front is
    // asked for again, as its photo isn't kept.
    jest.spyOn(cameraAccess, 'hasBackCamera').mockResolvedValue(true)
    jest.spyOn(cameraAccess, 'askForCamera').mockRejectedValue(new Error('refused'))
    const settings = jest.spyOn(permissions, 'openAppSettings')
    await open(contacted)
    await openCamera(/^National ID Card/)
    await press('Choose from gallery')
    expect(heading()).toMatch('back of your ID card')
    expect(screen.getByRole('button', { name: 'Camera' })).toBeDisabled()
    expect(settings).toHaveBeenCalledTimes(1)
    await press('Cancel')
    await press(/^National ID Card/)
    await settle()
    expect(heading()).toMatch('front of your ID card')
  })
})

describe('the address', () => {
  async function pick() {
    await press('Upload the side containing your address')
    await press('Image Library')
    await settle()
  }
  async function prepareProof() {
    // The document is on the record without being marked valid, so the details are confirmed first
    // and the proof of address follows.
    await open({ ...contacted, idDocuments: {}, personalInfo: { ...person, idNo: 'K1' } })
    await press('Confirm')
    fireEvent.press(screen.getByRole('radio', { name: 'Utility Bill' }))
    await pick()
  }

  test('a cancelled picker empties the frame', async () => {
    await prepareProof()
    expect(screen.getByRole('button', { name: 'Next' })).toBeEnabled()
    // An empty array is what the picker gives on a cancel. The earlier photo goes too, which
    // disables the button again.
    jest.spyOn(photos, 'pickPhotos').mockResolvedValue([])
    await pick()
    expect(screen.getByRole('button', { name: 'Next' })).toBeDisabled()
  })

  test('an upload that ends after the applicant has stepped back changes no step', async () => {
    // The answer is held until the user is back at the details. It belongs to a step that has been
    // left, so it mustn't move the wizard on.
    const reply = held(backEnd.data({ addressInfo: { address1: 'Lane' } }))
    backEnd.on(PROOF, reply.answer)
    await prepareProof()
    await begin('Next')
    await press('Back')
    reply.release()
    await settle()
    expect([backEnd.calls(PROOF).length, heading()]).toEqual([1, 'Confirm ID Information'])
  })

  test('an address that is saved while another screen covers the wizard leads on when that has closed', async () => {
    const reply = held(backEnd.data(null))
    backEnd.on('PATCH /api/as/acc-reg/5/address-info', reply.answer)
    // A blank first line brings up the address form but counts as empty when confirmed. The typed
    // ' Lane ' goes out trimmed, and the empty second line as null.
    await open({ ...known, addressInfo: { address1: ' ', countryResidence: 'FR' } })
    await press('Confirm')
    expect(screen.getByText('This field is required')).toBeTruthy()
    type('Address Line 1', ' Lane ')
    await begin('Confirm')
    // Another screen lies on top when the save ends. Opening the questionnaire then would cover
    // it, so the move waits until the wizard is in front again.
    act(() => rootNavigationRef.navigate('AUTH', undefined))
    reply.release()
    await settle()
    expect(openRoute()?.name).toBe('AUTH')
    act(() => rootNavigationRef.goBack())
    expect(openRoute()).toMatchObject({ name: 'SURVEY_FORM', params: { accRegId: 5, accRegType: 'CLIENT' } })
    expect(backEnd.received('PATCH /api/as/acc-reg/5/address-info')).toMatchObject([
      { address1: 'Lane', address2: null },
    ])
  })
})
