// The questionnaire of a registration.
import { backEnd, must, Refusal } from '../router'
import { caller } from '../world/world'
import { fieldsOf } from './fields'
import { pendingOf } from './registration'

const templates = /^KP(NX)?-KYC$/
const choices = (...titles: string[]) => titles.map((title, i) => ({ title, value: String(i + 1) }))
const question = (id: number, title: string, answerType: string, itemList?: object[]) => ({
  questionPublishId: id,
  title,
  required: true,
  answer: { answerType, itemList },
})
const questions = [
  question(1, 'What do you do for a living?', 'RADIO', [
    ...choices('Employed', 'Self-employed', 'Retired'),
    { title: 'Other', value: '4', allowInputFreeText: true },
  ]),
  question(2, 'Where does the money that you invest come from?', 'MULTI', choices('Salary', 'Savings', 'Inheritance')),
  question(3, 'For how many years have you traded?', 'TEXT'),
]
backEnd('GET /api/qs/user-questionnaire/search', call => {
  const user = caller(call, 'QS')
  const { templateCode, companyId, lang } = call.query
  must(templates.test(templateCode ?? ''), `no questionnaire "${templateCode}"`)
  must(companyId === String(user.companyId), 'the questionnaire is that of the company')
  must(lang === undefined || /^[a-z]{2}-[A-Z]{2}$/.test(lang), `"${lang}" is no language`)
  return { questionnairePublishId: 1, sectionList: [{ questionList: questions }] }
})
backEnd('POST /api/qs/user-questionnaire', call => {
  const { userId, refId, refType, questionPublishIdToUserAnswerMap: answers } = fieldsOf(call)
  const registration = pendingOf(call, refId)
  must(refType === 'acc-reg' && userId === registration.user.id, 'the answers belong to a registration of their user')
  const missing = questions.filter(({ questionPublishId }) => !(answers as Record<string, string>)[questionPublishId])
  if (missing.length) throw new Refusal('QS-012')
  registration.answers = answers as Record<string, string>
})
