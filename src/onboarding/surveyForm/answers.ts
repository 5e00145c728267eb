import type { Question, Questionnaire } from '@/core/api/types'
import { isRecord, isText } from '@/core/util/is'
import type { KeyIn } from '@/i18n'

export type Answer = {
  /** The typed text, or the value of the chosen option. */
  value: string
  /** The ticked options of a question that takes several, in the order of ticking. */
  values: string[]
  /** By option: the text for one that asks for it. */
  freeTextMap: Record<string, string>
}
/** By the question's publish id. */
export type Answers = Record<string, Answer>

export const buildEmptyAnswer = (): Answer => ({ value: '', values: [], freeTextMap: {} })

/** A whole answer, of one that is absent or was stored incomplete. */
export function ensureAnswer(given: unknown): Answer {
  if (!isRecord(given)) return buildEmptyAnswer()
  const { value, values, freeTextMap } = given
  const texts = Object.entries(isRecord(freeTextMap) ? freeTextMap : {}).filter(([, text]) => isText(text))
  return {
    value: isText(value) ? value : '',
    values: Array.isArray(values) ? values.filter(isText) : [],
    freeTextMap: Object.fromEntries(texts) as Answer['freeTextMap'],
  }
}

export const questionsOf = (questionnaire?: Questionnaire) =>
  questionnaire?.sectionList.flatMap(({ questionList }) => questionList) ?? []

/** The options that the answer has chosen, in the question's order. */
export const chosenOptions = ({ answer: { answerType, itemList } }: Question, answer: Answer) =>
  itemList.filter(({ value }) => (answerType === 'MULTI' ? answer.values.includes(value) : answer.value === value))

/** What the applicant sees of an answer: a saved one may be to a question that has changed since. */
export function shownAnswer(question: Question, answer: Answer): Answer {
  const { answerType } = question.answer
  if (answerType === 'TEXT') return { ...buildEmptyAnswer(), value: answer.value }
  if (answerType !== 'RADIO' && answerType !== 'MULTI') return buildEmptyAnswer()
  const chosen = chosenOptions(question, answer).map(({ value }) => value)
  return {
    value: answerType === 'RADIO' ? (chosen[0] ?? '') : '',
    values: answerType === 'MULTI' ? answer.values.filter(value => chosen.includes(value)) : [],
    freeTextMap: Object.fromEntries(Object.entries(answer.freeTextMap).filter(([option]) => chosen.includes(option))),
  }
}

/** The answer after a press on an option. A radio question can't be unanswered again. */
export function pressOption({ answer: { answerType } }: Question, answer: Answer, option: string, isTicked: boolean) {
  if (answerType === 'RADIO') return { ...answer, value: option, freeTextMap: isTicked ? {} : answer.freeTextMap }
  if (isTicked) return { ...answer, values: [...new Set([...answer.values, option])] }
  const { [option]: _, ...freeTextMap } = answer.freeTextMap
  return { ...answer, values: answer.values.filter(value => value !== option), freeTextMap }
}

const citizenshipTitles = ['你是否为美国人？', '你是否為美國人？', 'Are you a U.S. citizen?']

/** What is wrong with the answer to a question, if anything. */
export function faultOf(question: Question, answer: Answer): KeyIn<'surveyForm'> | undefined {
  const { answerType } = question.answer
  if (!question.required) return undefined
  if (citizenshipTitles.includes(question.title ?? '') && answer.value === 'B') return 'blockAmerica'
  if (answerType === 'TEXT') return answer.value.trim() ? undefined : 'plzFillIn'
  if (answerType !== 'RADIO' && answerType !== 'MULTI') return undefined
  if (!(answerType === 'RADIO' ? answer.value : answer.values.length)) return 'plzSelect'
  const lacksText = chosenOptions(question, answer).some(
    ({ value, allowInputFreeText }) => allowInputFreeText && !answer.freeTextMap[value]?.trim(),
  )
  return lacksText ? 'plzFillIn' : undefined
}

/** The back end's form: "A,D;free text" for each question that has an answer. */
export function encodeAnswers(answers: Answers): Record<string, string> {
  const entries = Object.entries(answers).flatMap(([id, { value, values, freeTextMap }]) => {
    const chosen = value || values.join(',')
    const free = Object.values(freeTextMap).join(';')
    return chosen ? [[id, free ? `${chosen};${free}` : chosen]] : []
  })
  return Object.fromEntries(entries)
}
