/**
 * Traditional Chinese texts for changing leverage. The %{leverage} placeholder takes a bare
 * number, as the multiplier word follows it. Reminder pieces end in blank lines, except the last.
 */
export default {
  title: '槓桿比例',
  updateLeverage: {
    title: '本人同意將交易帳戶的槓桿比例調整為：',
    '100unit': '100倍',
    '200unit': '200倍',
    '500unit': '500倍',
    '1000unit': '1000倍',
  },
  updateLeverageReminder: '申請調整為%{leverage}倍槓桿須經審核。提交申請後，客服將盡快跟進處理。',
  reminder: '風險提示： \n\n',
  reminderContent1:
    '1. 調高槓桿比例後，您可以用較少的資金交易更多合約，交易結果的波動會更大，盈利和虧損都可能隨之擴大。\n\n',
  reminderContent2:
    '2. 調低槓桿比例後，持倉所需的保證金會增加，保證金不足時可能觸發強制平倉。建議您只在沒有持倉時調低槓桿比例。\n\n',
  reminderContent3:
    '3. 使用500倍槓桿時，不論平日、週末或假日，強制平倉線都是開倉保證金的50%，帳戶承受短期價格波動的空間較小。',
  isUnderstand: '我已了解以上風險提示',
}
