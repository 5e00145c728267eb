// The customer-service chat of the web client centre: answers the usual questions by itself.
import { languageOfTag, type Words } from '../world/words'
import { page, pages } from './outside'

/**
 * One usual question, in every language, with its answer and the pattern that recognises it in
 * typed text.
 */
type Topic = {
  question: Words
  answer: Words /** A typed question that holds one of these gets the answer. */
  words: RegExp
}
/**
 * The order counts twice. A typed question gets the answer of the first topic that matches: one
 * with both "margin" and "open" in it gets the one about leverage. And a button refers to its
 * topic by the position in this list. One pattern serves all languages, so a question is
 * understood whatever language the page has.
 */
const topics: Topic[] = [
  {
    words: /deposit|transfer|bank|card|入金|存款/i,
    question: { en: 'How long does a deposit take?', tc: '入金需時多久？', sc: '入金需要多久？' },
    answer: {
      en: 'By card it arrives within minutes, by bank transfer usually within one working day.',
      tc: '信用卡數分鐘內到帳，銀行轉帳一般需一個工作天。',
      sc: '银行卡数分钟内到账，银行转账一般需一个工作日。',
    },
  },
  {
    words: /withdraw|提款|出金|提取/i,
    question: { en: 'How do I withdraw money?', tc: '如何提款？', sc: '如何提款？' },
    answer: {
      en: 'Choose Withdrawal under My. It goes to a bank account or wallet in your own name that we have approved.',
      tc: '請在「我的」選擇提款。款項只會匯至已審核的本人銀行帳戶或錢包。',
      sc: '请在“我的”中选择提款。款项只会汇至已审核的本人银行账户或钱包。',
    },
  },
  {
    words: /leverage|margin|槓桿|杠杆|保證金|保证金/i,
    question: { en: 'How do I change my leverage?', tc: '如何更改槓桿？', sc: '如何更改杠杆？' },
    answer: {
      en: 'Send a request from your personal profile. We check it within one working day.',
      tc: '請於個人資料提交申請，我們將於一個工作天內審核。',
      sc: '请在个人资料中提交申请，我们将在一个工作日内审核。',
    },
  },
  {
    words: /hour|open|close|weekend|時間|时间|開市|开盘/i,
    question: { en: 'When can I trade?', tc: '交易時間是？', sc: '交易时间是？' },
    answer: {
      en: 'Most markets are open from Monday to Friday. The hours of each product are under Rules on the home page.',
      tc: '大部分市場於星期一至星期五開放。各產品的交易時間載於首頁的交易規則。',
      sc: '大部分市场于星期一至星期五开放。各产品的交易时间见首页的交易规则。',
    },
  },
]
/**
 * `satisfies` checks that each text has its languages and still keeps the exact keys, so a
 * misspelt `texts.` name doesn't compile.
 */
const texts = {
  title: { en: 'Customer service', tc: '客戶服務', sc: '客户服务' },
  greeting: { en: 'Hello! How can we help you?', tc: '您好！有甚麼可以幫到您？', sc: '您好！有什么可以帮您？' },
  hint: { en: 'Type your question', tc: '請輸入問題', sc: '请输入问题' },
  send: { en: 'Send', tc: '發送', sc: '发送' },
  unknown: {
    en: 'I have no answer to that. Please write to support@korvel.test, and a colleague will reply within one working day.',
    tc: '抱歉，未能解答此問題。請電郵至 support@korvel.test，客服將於一個工作天內回覆。',
    sc: '抱歉，未能解答此问题。请发邮件至 support@korvel.test，客服将在一个工作日内回复。',
  },
} satisfies Record<string, Words>

/**
 * `main` takes the height that is left and scrolls by itself, so the form stays at the bottom
 * while the talk grows. Bubbles with the class `own` stand on the right.
 */
const style = `<style>
  body { display: flex; flex-direction: column; box-sizing: border-box; height: 100vh; padding: 0; background: #f5f5f6 }
  main { flex: 1; overflow: auto; display: flex; flex-direction: column; align-items: flex-start; gap: 10px; padding: 16px }
  h1 { font-size: 16px; margin: 0 }
  p { margin: 0; max-width: 80%; padding: 10px 14px; border-radius: 4px 16px 16px; background: #fff }
  p.own { align-self: flex-end; border-radius: 16px 4px 16px 16px; background: #e30e18; color: #fff }
  button { font: inherit; border: 1px solid #e30e18; border-radius: 18px; padding: 6px 14px; background: #fff; color: #c00b14; text-align: left }
  form { display: flex; gap: 8px; padding: 10px 16px; background: #fff }
  input { flex: 1; min-width: 0; font: inherit; border: 1px solid #ccc; border-radius: 18px; padding: 6px 14px }
</style>`

// The server puts everything the chat needs into the page, in one language; after that the script
// answers in the browser without another request.
pages.set('chatbot', ({ searchParams }) => {
  const language = languageOfTag(searchParams.get('lang') ?? '')
  // A RegExp doesn't survive JSON, so only its source travels. The flags are lost on the way, and
  // the script sets `i` again; a topic with other flags would behave differently there.
  const answers = topics.map(({ words, answer }) => ({ source: words.source, text: answer[language] }))
  // The value is the topic's index, which the script looks up in `answers`. The first one is the
  // text "0", which counts as true, so the script's test for a value stops clicks beside the
  // buttons but not the first button.
  const buttons = topics.map(({ question }, i) => `<button type="button" value="${i}">${question[language]}</button>`)
  // In the script, bubbles are filled through `textContent`, so typed markup shows as plain text.
  // Stopping the form's own submit keeps the page, and with it the talk, from loading anew.
  return page(
    texts.title[language],
    `${style}<main><h1>${texts.title[language]}</h1><p>${texts.greeting[language]}</p>${buttons.join('')}</main>
<form><input required maxlength="300" aria-label="${texts.hint[language]}" placeholder="${texts.hint[language]}"><button>${texts.send[language]}</button></form>
<script>
  const answers = ${JSON.stringify(answers)}
  const talk = document.querySelector('main')
  const say = (text, name) => {
    const bubble = Object.assign(document.createElement('p'), { textContent: text, className: name })
    talk.append(bubble)
    bubble.scrollIntoView()
  }
  talk.addEventListener('click', ({ target }) => {
    if (!target.value) return
    say(target.textContent, 'own')
    say(answers[target.value].text, '')
  })
  document.querySelector('form').addEventListener('submit', event => {
    event.preventDefault()
    const input = event.target.querySelector('input')
    say(input.value, 'own')
    say(answers.find(({ source }) => new RegExp(source, 'i').test(input.value))?.text ?? ${JSON.stringify(texts.unknown[language])}, '')
    input.value = ''
  })
</script>`,
  )
})
