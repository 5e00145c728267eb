/*
 * Checks the rules of the provider form and the figures of the dashboard as plain functions,
 * without rendering or requests. The tables of the form run small changes against one valid set of
 * entries, and the figures are tested at a fixed `now`, so the results do not hang on the day of
 * the run.
 */
import dayjs from 'dayjs'
import { applicationMessages, type Entries, editingMessages, filtersOf, type Messages, tidied } from './form/rules'
import { feeIncome, followerCounts, winRates } from './providerMetricsDetail/figures'

/**
 * Valid in both forms, so any fault a row reports comes from its own change. The empty minimum
 * balance is on purpose: it means none and is allowed.
 */
const right: Entries = { nickname: 'Alpha', interval: 'Weekly', fee: '15', minBalance: '', summary: '' }
/**
 * "!?" is left empty once its punctuation is removed. The rule must skip such a word, since every
 * name includes the empty text and would be refused.
 */
const words = ['!?', 'Bad Word']
/**
 * Gives the names of the entries with a message, in the order of the object's keys. The expected
 * lists have to keep that order.
 */
const faults = (messages: Messages) => Object.entries(messages).flatMap(([name, message]) => (message ? name : []))

test.each<[Partial<Entries>, string[], string[]]>([
  [{}, [], []],
  [{ nickname: '  ' }, [], []],
  [{ nickname: 'b.a.d w。o_r`d 9' }, ['nickname'], ['nickname']],
  [{ nickname: 'xBADWORDx' }, ['nickname'], ['nickname']],
  [{ fee: '0' }, [], []],
  [{ fee: '30' }, [], []],
  [{ fee: '30.01' }, ['fee'], []],
  [{ minBalance: '0.0' }, ['minBalance'], []],
  [
    { nickname: '', interval: '', fee: '', minBalance: '0' },
    ['nickname', 'interval', 'fee', 'minBalance'],
    ['nickname', 'interval', 'fee', 'minBalance'],
  ],
])('%j is refused for %j in an application and for %j in editing', (change, applying, editing) => {
  // The two forms part on "0.0": an application tidies it to "0" before the check and refuses it,
  // while editing compares the text as typed. A fee of 30.01 is over the limit that only the
  // application knows; 30 itself passes.
  expect(faults(applicationMessages({ ...right, ...change }, '210031', words))).toEqual(applying)
  expect(faults(editingMessages({ ...right, ...change }, words))).toEqual(editing)
})

// Zeros at the end go only after a point, so "1000" stays whole, and "00" keeps its last digit.
test.each([
  ['0050.50', '50.5'],
  ['1000', '1000'],
  ['1000.0', '1000'],
  ['5.', '5'],
  ['00', '0'],
  ['0.0000001', '0.0000001'],
  ['', null],
])('a minimum balance of "%s" is sent as %j', (typed, minBalance) => {
  expect(filtersOf(typed)).toEqual({ minBalance })
})

// An empty text has to stay empty: rounded like a number it would turn into "0", which the form
// refuses.
test.each([
  ['007.', '7'],
  ['12.50', '12.5'],
  ['1000.555', '1000.56'],
  ['0.001', '0'],
  ['', ''],
])('an application confirms and sends "%s" as "%s"', (typed, shown) => {
  expect(tidied(typed)).toBe(shown)
})

const now = dayjs('2025-03-15T12:00:00')

test("the month's income is that of this month in this year", () => {
  const feesHistory = [
    { time: '2024-03-01T00:00:00', value: 10 },
    { time: '2025-02-01T00:00:00', value: 2.5 },
  ]
  // In March 2025 neither record fits, as the March one is a year old, yet both are in the total.
  // A month earlier the record of February does.
  expect(feeIncome({ feesHistory }, now)).toMatchObject({ monthly: 0, total: 12.5 })
  expect(feeIncome({ feesHistory }, now.subtract(1, 'month')).monthly).toBe(2.5)
})

test("the total win rate goes by the portal's count, the others by the positions closed in their time", () => {
  const items = [
    { totalProfit: 5, closeTime: '2025-03-01T00:00:00' },
    { totalProfit: 0, closeTime: '2025-02-16T00:00:00' },
    { totalProfit: 5, closeTime: '2025-02-15T12:00:00' },
    { totalProfit: 5, closeTime: '2024-04-01T00:00:00' },
    { totalProfit: 5 },
    { totalProfit: -5, closeTime: '2024-03-01T00:00:00' },
  ]
  // Four of the six made a profit, and 4 / 10 is 0.4. Within the year four closed, three of them
  // with a profit: 0.75. Within the month it is one of two, because the third closed exactly a
  // month before `now` and is out.
  expect(winRates({ items, count: 10 }, now)).toEqual({ totalWinRate: 0.4, yearlyWinRate: 0.75, monthlyWinRate: 0.5 })
  expect(winRates({ items: [] }, now)).toEqual({ totalWinRate: 0, yearlyWinRate: 0, monthlyWinRate: 0 })
})

test('new and cancelled copiers are those who registered less than seven days ago', () => {
  const copiers = [
    { state: 'Active', registerTime: '2025-03-12T00:00:00' },
    { state: 'Active', registerTime: '2025-03-08T12:00:00' },
    { state: 'Active' },
    { state: 'Archived', registerTime: '2025-03-13T00:00:00' },
    { state: 'Archived', registerTime: '2025-01-13T00:00:00' },
  ]
  // The week starts after noon on 8 March, so the copier of that very moment is not new, nor is
  // the one without a time; both still count in the total of 3. Of the archived ones, only that of
  // 13 March is recent.
  expect(followerCounts(copiers, now)).toEqual({ totalFollowers: 3, activeFollowers: 1, inActiveFollowers: 1 })
})
