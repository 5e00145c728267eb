import type { Questionnaire } from '@/core/api/types'
import { AC_GROUP_TYPE, PLATFORM_CODE } from '@/core/constants'
import { isRecord, isText } from '@/core/util/is'
import { textsOf } from '@/i18n'
import { isCent, type Option } from '../accountGroups'
import { type Answers, ensureAnswer, faultOf, questionsOf, shownAnswer } from './answers'

const t = textsOf('surveyForm')
const { MT4, MT5 } = PLATFORM_CODE
const { STD, ECN } = AC_GROUP_TYPE

/** A field that a saved form lacks stays missing. */
type AcInformation = {
  tradingPlatform?: string
  accountGroup?: string
  leverage?: string
  tncRead: boolean
  questionnaireAnswers: Answers
}
export const defaultForm: AcInformation = {
  tradingPlatform: MT4,
  accountGroup: STD,
  leverage: '1:100',
  tncRead: false,
  questionnaireAnswers: {},
}

export function readSavedForm(saved: Record<string, unknown>): AcInformation {
  const text = (value: unknown) => (isText(value) ? value : undefined)
  const answers = Object.entries(isRecord(saved.questionnaireAnswers) ? saved.questionnaireAnswers : {})
  return {
    tradingPlatform: text(saved.tradingPlatform),
    accountGroup: text(saved.accountGroup),
    leverage: text(saved.leverage),
    tncRead: saved.tncRead === true,
    questionnaireAnswers: Object.fromEntries(answers.map(([id, answer]) => [id, ensureAnswer(answer)])),
  }
}

/** With an answer to each question, and no others: nothing is sent that the applicant doesn't see. */
export function withShownAnswers(form: AcInformation, questionnaire?: Questionnaire): AcInformation {
  if (!questionnaire) return form
  const answers = questionsOf(questionnaire).map(question => {
    const { questionPublishId: id } = question
    return [id, shownAnswer(question, ensureAnswer(form.questionnaireAnswers[id]))]
  })
  return { ...form, questionnaireAnswers: Object.fromEntries(answers) }
}

const optionsOf = (values: string[]): Option[] => values.map(value => ({ title: value, value }))

/** Of the groups, MT5 has all but ECN. */
export const getPlatformOptions = (group?: string) =>
  optionsOf(isCent(group) ? [MT5] : group === ECN ? [MT4] : [MT4, MT5])

export const getGroupOptions = (groups: Option[] = [], platform?: string) =>
  groups.filter(({ value }) => platform !== MT5 || value !== ECN)

export function getLeverageOptions(platform?: string, group?: string) {
  const count = group === ECN || (platform !== MT4 && platform !== MT5) ? 2 : platform === MT4 || isCent(group) ? 3 : 4
  return optionsOf(['1:100', '1:200', '1:500', '1:1000'].slice(0, count))
}

/** Chooses a group together with a platform that has it. */
export function withGroup(form: AcInformation, accountGroup: string): AcInformation {
  const { tradingPlatform: held } = form
  const tradingPlatform = isCent(accountGroup) ? MT5 : accountGroup === ECN && held === MT5 ? MT4 : held
  return { ...form, accountGroup, tradingPlatform }
}

/** Platform, group and leverage as they go together. `groups` are those on offer, once the back end has named them. */
export function consistent(entered: AcInformation, groups?: Option[]): AcInformation {
  // Where there is nothing to choose, the only group counts, whatever a saved form has brought.
  const form = groups && groups.length < 2 ? withGroup(entered, groups[0]?.value ?? STD) : entered
  const { tradingPlatform, accountGroup, leverage } = form
  if (!getLeverageOptions(tradingPlatform, accountGroup).some(({ value }) => value === leverage))
    return consistent({ ...form, leverage: defaultForm.leverage }, groups)
  if (isCent(accountGroup) && tradingPlatform !== MT5) return consistent({ ...form, tradingPlatform: MT5 }, groups)
  const other = groups?.find(({ value }) => value !== ECN)
  if (tradingPlatform === MT5 && accountGroup === ECN && other) return consistent(withGroup(form, other.value), groups)
  return form
}

export const noWarnings = {
  tradingPlatform: '',
  accountGroup: '',
  leverage: '',
  tncRead: '',
  questionnaireAnswers: {} as Record<string, string>,
}
type Warnings = typeof noWarnings

export function validate(form: AcInformation, questionnaire?: Questionnaire, groups?: Option[]) {
  // A group that isn't on offer leaves its field blank, and must not go out unseen.
  const hasGroup = groups?.length
    ? getGroupOptions(groups, form.tradingPlatform).some(({ value }) => value === form.accountGroup)
    : form.accountGroup
  const fields = {
    tradingPlatform: form.tradingPlatform ? '' : t('plzSelectTradingPlatform'),
    accountGroup: hasGroup ? '' : t('plzSelectAccountGroup'),
    leverage: form.leverage ? '' : t('plzSelectLeverage'),
    tncRead: form.tncRead ? '' : t('plzTickTnc'),
  }
  const faults = questionsOf(questionnaire).flatMap(question => {
    const fault = faultOf(question, ensureAnswer(form.questionnaireAnswers[question.questionPublishId]))
    return fault ? [[question.questionPublishId, t(fault)]] : []
  })
  const warningMsg: Warnings = { ...fields, questionnaireAnswers: Object.fromEntries(faults) }
  return { isValid: !faults.length && !Object.values(fields).some(Boolean), warningMsg }
}
