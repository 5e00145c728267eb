// The questionnaire of a registration.
import { backEnd, must, Refusal } from '../router'
import { languageOfTag, type Words } from '../world/words'
import { caller } from '../world/world'
import { fieldsOf } from './fields'
import { pendingOf } from './registration'

const PUBLISH_ID = 1
/**
 * The id of the question whose second choice, "Yes", bars a registration. The POST route below
 * looks up its answer by this id.
 */
const CITIZENSHIP = 4

/**
 * Builds the sections afresh in one language. Ids, order and required flags don't depend on the
 * language, which is why answers given in any of them can be checked against the English version.
 */
function sectionsIn(language: keyof Words) {
  const say = (en: string, tc: string, sc: string) => ({ en, tc, sc })[language]
  const other = say('Other', '其他', '其他')
  const question = (questionPublishId: number, title: string, answerType: string, titles: string[] = []) => {
    // A choice's value is its letter by position, so moving choices changes what an answer means,
    // and there are letters for five at most. "Other" comes fourth in both lists and gets "D". It
    // is known by its title, so a question has to use `other` itself to allow free text.
    const itemList = titles.map((title, i) => ({ title, value: 'ABCDE'[i], allowInputFreeText: title === other }))
    // Without choices `titles.length` is 0, and spreading 0 adds nothing, so a TEXT question has
    // no `itemList`.
    return { questionPublishId, title, required: true, answer: { answerType, ...(titles.length && { itemList }) } }
  }
  return [
    {
      title: '',
      description: say(
        'Your answers tell us whether our products suit you.',
        '您的回答有助我們了解產品是否適合您。',
        '您的回答有助我们了解产品是否适合您。',
      ),
      questionList: [
        question(1, say('What do you do for a living?', '您的職業狀況是？', '您的职业状况是？'), 'RADIO', [
          say('Employed', '受僱', '受雇'),
          say('Self-employed', '自僱', '自雇'),
          say('Retired', '退休', '退休'),
          other,
        ]),
        question(
          2,
          say('Where does the money that you invest come from?', '您的投資資金來源是？', '您的投资资金来源是？'),
          'MULTI',
          [say('Salary', '薪金', '薪金'), say('Savings', '儲蓄', '储蓄'), say('Inheritance', '遺產', '遗产'), other],
        ),
        {
          ...question(
            3,
            say('For how many years have you traded?', '您有多少年交易經驗？', '您有多少年交易经验？'),
            'TEXT',
          ),
          description: say('Demo accounts don’t count.', '不包括模擬賬戶。', '不包括模拟账户。'),
        },
      ],
    },
    {
      title: say('Personal Declaration', '個人聲明', '个人声明'),
      questionList: [
        question(CITIZENSHIP, say('Are you a U.S. citizen?', '你是否為美國人？', '你是否为美国人？'), 'RADIO', [
          say('No', '否', '否'),
          say('Yes', '是', '是'),
        ]),
        { ...question(5, say('Tax identification number', '稅務編號', '税务编号'), 'TEXT'), required: false },
      ],
    },
  ]
}

backEnd('GET /api/qs/user-questionnaire/search', call => {
  const user = caller(call, 'QS')
  const { templateCode, companyId, lang } = call.query
  must(/^KP(NX)?-KYC$/.test(templateCode ?? ''), `no questionnaire "${templateCode}"`)
  must(companyId === String(user.companyId), 'the questionnaire is that of the company')
  must(lang === undefined || /^[a-z]{2}-[A-Z]{2}$/.test(lang), `"${lang}" is no language`)
  return { questionnairePublishId: PUBLISH_ID, sectionList: sectionsIn(languageOfTag(lang)) }
})

backEnd('POST /api/qs/user-questionnaire', call => {
  const { questionnairePublishId, userId, refId, refType, questionPublishIdToUserAnswerMap } = fieldsOf(call)
  const registration = pendingOf(call, refId)
  // `userId` is compared strictly with the registration's user, so it has to come as a number if
  // the user's id is one.
  must(refType === 'acc-reg' && userId === registration.user.id, 'the answers belong to a registration of their user')
  must(questionnairePublishId === PUBLISH_ID || questionnairePublishId === 0, 'no such questionnaire')
  const answers = questionPublishIdToUserAnswerMap as Record<string, string>
  // 0 comes from an app that couldn't load the questions; the back office then asks them.
  const asked = questionnairePublishId ? sectionsIn('en').flatMap(({ questionList }) => questionList) : []
  // An answer left out or empty counts as missing, but the text "0", such as for no years of
  // trading, is an answer. Question 5 is not required. With the publish id 0 `asked` is empty, so
  // nothing can be missing.
  const isIncomplete = asked.some(({ required, questionPublishId }) => required && !answers[questionPublishId])
  // "B" is the letter of "Yes" in the question on citizenship, and it is refused with the publish
  // id 0 too. Both cases share one code, and nothing is stored for either.
  if (isIncomplete || answers[CITIZENSHIP] === 'B') throw new Refusal('QS-012')
  registration.answers = answers
})
