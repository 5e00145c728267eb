// The client centre's pages that move money: what they book is in the account at once.
import { bookOf, cents, moveMoney, summaryOf } from '../world/books'
import { fill, languageOfTag, type Words } from '../world/words'
import { type Account, caller, type User } from '../world/world'
import { inert, page, pages } from './outside'

/**
 * The keys `deposit`, `withdrawal` and `transfer` must stay the same as the members of `Kind`,
 * because `texts[kind]` picks the heading. The first word of that English heading is also booked
 * as the comment of the movement, so rewording it changes what the account's book says.
 */
const texts = {
  deposit: { en: 'Deposit', tc: '入金', sc: '入金' },
  withdrawal: { en: 'Withdrawal', tc: '出金', sc: '出金' },
  transfer: { en: 'Transfer between accounts', tc: '帳戶間轉帳', sc: '账户间转账' },
  account: { en: 'Account', tc: '帳戶', sc: '账户' },
  from: { en: 'From', tc: '轉出帳戶', sc: '转出账户' },
  to: { en: 'To', tc: '轉入帳戶', sc: '转入账户' },
  amount: { en: 'Amount', tc: '金額', sc: '金额' },
  confirm: { en: 'Confirm', tc: '確認', sc: '确认' },
  done: { en: 'Done: {amount} {ccy}.', tc: '已完成：{amount} {ccy}。', sc: '已完成：{amount} {ccy}。' },
  tooMuch: {
    en: 'At most {amount} {ccy} can leave this account now.',
    tc: '此帳戶目前最多可轉出 {amount} {ccy}。',
    sc: '此账户目前最多可转出 {amount} {ccy}。',
  },
  otherCurrency: {
    en: 'Choose two different accounts in the same currency.',
    tc: '請選擇兩個貨幣相同的不同帳戶。',
    sc: '请选择两个货币相同的不同账户。',
  },
  none: { en: 'You have no live account yet.', tc: '您尚未開立真實帳戶。', sc: '您尚未开立真实账户。' },
  expired: { en: 'Please log in again.', tc: '請重新登入。', sc: '请重新登录。' },
} satisfies Record<string, Words>

type Kind = 'deposit' | 'withdrawal' | 'transfer'
/**
 * For display only: 1234.5 becomes "1,234.50", and the comma would keep the text from being read
 * back as a number.
 */
const money = (amount: number) => amount.toLocaleString('en-US', { minimumFractionDigits: 2 })
/** Forms that were carried out: a reload of the page that says so moves nothing. */
const spent = new Set<string | null>()

/** Moves the money, and gives the text that says so or why not. */
function submit(kind: Kind, accounts: Account[], { searchParams }: URL) {
  // `accounts` holds just the live accounts of the caller, so a missing, foreign or demo code
  // gives undefined.
  const accountOf = (name: string) => accounts.find(({ accountCode }) => accountCode === searchParams.get(name))
  const [from, to] = [accountOf('from'), accountOf('to')]
  const amount = cents(Number(searchParams.get('amount')))
  // A deposit form sends only `to` and a withdrawal form only `from`; whichever is there supplies
  // the currency for the message.
  const one = from ?? to
  // The first visit has no amount yet and ends here, with no message above the form. `!(amount >
  // 0)` also stops NaN, which `amount <= 0` would let through.
  if (!one || !(amount > 0)) return undefined
  const said = { amount: money(amount), ccy: one.ccy }
  const form = searchParams.get('form')
  // This comes before the limit is checked. After a withdrawal of 80 out of 100, a reload would
  // otherwise be told that at most 20 can leave, though the withdrawal was carried out.
  if (spent.has(form)) return { text: texts.done, said }
  if (kind === 'transfer' && (!from || !to || from === to || from.ccy !== to.ccy)) return { text: texts.otherCurrency }
  if (from) {
    const { balance, freeMargin } = summaryOf(bookOf(from.accountCode))
    // The smaller of the two figures counts, and never less than zero: a balance of 500 with a
    // free margin of 320 gives 320, and a free margin of -40 gives 0.
    const most = Math.max(0, Math.min(balance, freeMargin))
    if (amount > most) return { text: texts.tooMuch, said: { ...said, amount: money(most) } }
  }
  // Only a form that passed all the checks is marked. A refused one is checked afresh when it is
  // reloaded.
  spent.add(form)
  // "Transfer between accounts" becomes "Transfer", whatever the language of the page.
  const comment = texts[kind].en.split(' ')[0] ?? ''
  // A transfer runs both lines with the same amount; that works without conversion because the
  // currencies were compared above.
  if (from) moveMoney(bookOf(from.accountCode), -amount, comment)
  if (to) moveMoney(bookOf(to.accountCode), amount, comment)
  return { text: texts.done, said }
}

/**
 * The outer call fixes the kind once, and the inner one answers each request. The form has no
 * method, so the browser sends it as a GET to the same path: showing the page and carrying out the
 * form are one and the same request.
 */
const fundPage = (kind: Kind) => (url: URL) => {
  const { searchParams } = url
  const language = languageOfTag(searchParams.get('locale') ?? '')
  const t = (words: Words) => words[language]
  const show = (body: string) => page(t(texts[kind]), `${style}<h1>${t(texts[kind])}</h1>${body}`)
  let user: User
  try {
    user = caller({ token: searchParams.get('token') ?? '' })
  } catch {
    return show(`<p>${t(texts.expired)}</p>`)
  }
  const accounts = user.accounts.filter(({ isLive }) => isLive)
  if (!accounts.length) return show(`<p>${t(texts.none)}</p>`)
  const result = submit(kind, accounts, url)
  // Sending a GET form replaces the whole query, so these values would be lost after the first
  // submission if they weren't repeated as hidden fields.
  const kept = ['token', 'locale', 'userType'].map(
    name => `<input type="hidden" name="${name}" value="${inert(searchParams.get(name) ?? '')}">`,
  )
  // What the query names stays chosen after a submission; without it the browser selects the first
  // account.
  const choice = (name: 'from' | 'to', label: Words) => {
    const options = accounts.map(({ accountCode, ccy, balance }) => {
      const isChosen = searchParams.get(name) === accountCode
      return `<option value="${accountCode}"${isChosen ? ' selected' : ''}>${accountCode} · ${money(balance)} ${ccy}</option>`
    })
    return `<label>${t(label)}<select name="${name}">${options.join('')}</select></label>`
  }
  // Each page drawn carries a new form number. Confirming again from the new page therefore books
  // again, while a reload repeats the old number, which `spent` knows.
  return show(`${result ? `<p role="status">${fill(t(result.text), result.said ?? {})}</p>` : ''}
<form>${kept.join('')}<input type="hidden" name="form" value="${crypto.randomUUID()}">
${kind === 'deposit' ? '' : choice('from', kind === 'transfer' ? texts.from : texts.account)}
${kind === 'withdrawal' ? '' : choice('to', kind === 'transfer' ? texts.to : texts.account)}
<label>${t(texts.amount)}<input name="amount" type="number" min="1" max="100000" step="0.01" required></label>
<button>${t(texts.confirm)}</button></form>`)
}

/**
 * Declared after `fundPage` but read only when a page is requested, by which time the module has
 * been run to its end.
 */
const style = `<style>
  form, label { display: grid; gap: 6px }
  form { gap: 16px }
  select, input, button { font: inherit; padding: 10px 12px; border: 1px solid #ccc; border-radius: 8px; background: #fff; color: inherit }
  button { border: 0; border-radius: 22px; background: #e30e18; color: #fff }
  [role=status] { padding: 10px 12px; border-radius: 8px; background: #f1f1f2 }
</style>`

pages.set('deposit', fundPage('deposit'))
pages.set('withdrawal', fundPage('withdrawal'))
for (const name of ['transfer', 'internal-transfer', 'internal-transfer-ib']) pages.set(name, fundPage('transfer'))
