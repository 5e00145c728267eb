import { config } from '@/core/config'
import { rootNavigationRef } from '@/core/routes'
import { systemContextStore } from '@/core/state'
import { act, backEnd, fireEvent, press, renderScreen, screen, settle } from '@/testing'
import { OpeningAccountInstructions } from './OpeningAccountInstructions'

jest.mock('@/platform/PdfView', () => ({ PdfView: 'PdfView' }))

const isLoading = () => systemContextStore.getState().globalLoading
/**
 * Address and title together pick out one document; the viewer is then looked for inside it.
 */
const report = (url: string, event: 'load' | 'error') =>
  fireEvent(screen.UNSAFE_getByProps({ url, title: 'Terms & Conditions' }).findByType('PdfView' as never), event)
const cover = () => act(() => rootNavigationRef.navigate('AUTH', undefined))
const uncover = () => act(() => rootNavigationRef.goBack())

beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate'] })
  jest.replaceProperty(config.OPENING_DOCUMENTS, 'en', ['guide', 'disclosure', 'terms'])
  // The empty `tag1` is there to show that an empty text gives way to the built-in one.
  backEnd.on('GET /app/app-api/content/static', backEnd.data({ tnc3: '3. Newer words', tag1: '' }))
  renderScreen('OPEN_AC_INSTRUCTIONS', OpeningAccountInstructions, { tag: 2 })
  await settle()
})
afterEach(() => jest.useRealTimers())

test('the back end’s texts take the place of ours, one by one', async () => {
  expect(screen.queryByText(/^3\./)).toBeNull()
  await press('Expand')
  for (const text of ['3. Newer words', /^4\. A binding/, 'Financial Services Guide'])
    expect(screen.getByText(text)).toBeTruthy()
})

test('the overlay lasts until the last document is drawn, only in front, and doesn’t come back', () => {
  cover()
  expect(isLoading()).toBe(false)
  uncover()
  report('terms', 'load')
  // 1900 ms is just short of the 2000 ms allowed for drawing; the next 100 complete them.
  act(() => jest.advanceTimersByTime(1900))
  expect(isLoading()).toBe(true)
  act(() => jest.advanceTimersByTime(100))
  expect(isLoading()).toBe(false)
  cover()
  uncover()
  expect(isLoading()).toBe(false)
})

test('a document that can’t be loaded says so, and ends the overlay', () => {
  report('terms', 'error')
  expect(isLoading()).toBe(false)
  expect(screen.getByText(/An unknown error occurred/)).toBeTruthy()
})
