/*
 * Checks the pure rules behind the survey form, without rendering anything. The tables cover how
 * platform, group and leverage are brought into agreement and which fault a question reports; the
 * last two tests follow answers through presses, or out of a saved form, to the text that is sent.
 */
import type { Question } from '@/core/api/types'
import { encodeAnswers, ensureAnswer, faultOf, pressOption } from './answers'
import { consistent, defaultForm, validate, withShownAnswers } from './form'

/**
 * Without codes the result is undefined, which stands for groups not yet known; an empty list
 * means that none is on offer.
 */
const offer = (codes?: string[]) => codes?.map(value => ({ title: value, value }))
/**
 * Reads "platform group leverage", parted by spaces, so a hyphenated group stays whole. The terms
 * are ticked so that validity hangs on the account fields alone.
 */
function formOf(choice: string) {
  const [tradingPlatform, accountGroup, leverage] = choice.split(' ')
  return { ...defaultForm, tradingPlatform, accountGroup, leverage, tncRead: true }
}

// One correction can call for another. MT5 STD 1:1000 with only ECN on offer takes that group,
// which moves it to MT4, where 1:1000 isn't available, so the leverage falls back to 1:100. With
// two or more groups on offer, one that isn't among them is kept but found invalid, as with MT4
// PRO.
test.each([
  ['MT5 STD 1:1000', ['STD'], 'MT5 STD 1:1000', true],
  ['MT4 STD 1:1000', ['STD'], 'MT4 STD 1:100', true],
  ['MT4 ECN 1:500', ['STD', 'ECN'], 'MT4 ECN 1:100', true],
  ['MT4 CENT-PRO 1:500', ['STD', 'PRO'], 'MT5 CENT-PRO 1:500', false],
  ['MT5 ECN 1:200', ['ECN', 'PRO'], 'MT5 PRO 1:200', true],
  ['MT5 ECN 1:200', ['ECN'], 'MT4 ECN 1:200', true],
  ['MT5 STD 1:1000', ['ECN'], 'MT4 ECN 1:100', true],
  ['MT5 CENT-PRO 1:500', ['ECN'], 'MT4 ECN 1:100', true],
  ['MT4 PRO 1:100', ['STD', 'ECN'], 'MT4 PRO 1:100', false],
  ['MT4 PRO 1:200', [], 'MT4 STD 1:200', true],
  ['MT4 PRO 1:200', undefined, 'MT4 PRO 1:200', true],
])('%s, with the groups %j on offer, becomes %s (valid: %s)', (entered, codes, shown, isValid) => {
  const form = consistent(formOf(entered), offer(codes))
  expect(form).toEqual(formOf(shown))
  expect(validate(form, undefined, offer(codes)).isValid).toBe(isValid)
})

/**
 * Only D asks for a free text. E is left out on purpose of the tests below, which use it as an
 * option that no longer exists.
 */
const itemList = ['A', 'B', 'D'].map(value => ({ title: value, value, allowInputFreeText: value === 'D' }))
const question = (answerType: string, more?: Partial<Question>): Question => ({
  ...{ questionPublishId: 1, title: 'Why?', required: true, answer: { answerType, itemList } },
  ...more,
})
const citizen = { title: 'Are you a U.S. citizen?' }

// Blank text counts as missing. An optional question has no fault even with the blocked
// citizenship answer, and an unknown type has none either.
test.each([
  [question('TEXT'), { value: ' ' }, 'plzFillIn'],
  [question('RADIO'), undefined, 'plzSelect'],
  [question('RADIO'), { value: 'B' }, undefined],
  [question('RADIO'), { value: 'D', freeTextMap: { D: ' ' } }, 'plzFillIn'],
  [question('MULTI'), { values: [] }, 'plzSelect'],
  [question('MULTI'), { values: ['A', 'D'] }, 'plzFillIn'],
  [question('RADIO', citizen), { value: 'B' }, 'blockAmerica'],
  [question('RADIO', { ...citizen, required: false }), { value: 'B' }, undefined],
  [question('SLIDER'), undefined, undefined],
])('question %#, answered %j, is told %s', (asked, answer, fault) => {
  expect(faultOf(asked, ensureAnswer(answer))).toBe(fault)
})

// Answer 3 shows the double semicolon: the free texts '' and 't' join to ';t', set off from the
// options by one more. In answer 4, unticking D drops its text, and the empty one left adds
// nothing. Answer 6 has a text but no choice, so it is left out.
test('answers go out with the free texts of what is still chosen', () => {
  const radio = ensureAnswer({ value: 'D', freeTextMap: { D: 'xyz' } })
  const multi = ensureAnswer({ values: ['D', 'A'], freeTextMap: { A: '', D: 't' } })
  const answers = {
    1: pressOption(question('RADIO'), radio, 'D', false),
    2: pressOption(question('RADIO'), radio, 'A', true),
    3: pressOption(question('MULTI'), multi, 'B', true),
    4: pressOption(question('MULTI'), multi, 'D', false),
    5: ensureAnswer({ value: ' as typed ' }),
    6: ensureAnswer({ freeTextMap: { D: 'alone' } }),
  }
  expect(encodeAnswers(answers)).toEqual({ 1: 'D;xyz', 2: 'A', 3: 'D,A,B;;t', 4: 'A', 5: ' as typed ' })
})

test('of a saved form, only answers that the applicant sees go out', () => {
  const questionList = ['TEXT', 'RADIO', 'MULTI', 'RADIO', 'SLIDER'].map((answerType, i) =>
    question(answerType, { questionPublishId: i + 1 }),
  )
  // Option E is not in the question, 5 has an unknown type and 6 belongs to no question, so all
  // three are dropped. What remains of answer 3 keeps the order of ticking.
  const saved = {
    1: ensureAnswer({ value: 'Because' }),
    2: ensureAnswer({ value: 'D', freeTextMap: { D: 'xyz', E: 'gone' } }),
    3: ensureAnswer({ values: ['E', 'B', 'A'] }),
    4: ensureAnswer({ value: 'E' }),
    5: ensureAnswer({ value: '7' }),
    6: ensureAnswer({ value: 'of the last questionnaire' }),
  }
  const form = { ...defaultForm, questionnaireAnswers: saved }
  const shown = withShownAnswers(form, { questionnairePublishId: 1, sectionList: [{ questionList }] })
  expect(encodeAnswers(shown.questionnaireAnswers)).toEqual({ 1: 'Because', 2: 'D;xyz', 3: 'B,A' })
})
