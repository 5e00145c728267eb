/**
 * Simplified Chinese texts for changing leverage. The %{leverage} placeholder takes a bare number,
 * as the multiplier word follows it. Reminder pieces end in blank lines, except the last.
 */
export default {
  title: '杠杆比例',
  updateLeverage: {
    title: '本人同意将交易账户的杠杆比例调整为：',
    '100unit': '100倍',
    '200unit': '200倍',
    '500unit': '500倍',
    '1000unit': '1000倍',
  },
  updateLeverageReminder: '申请调整为%{leverage}倍杠杆须经审核。提交申请后，客服将尽快跟进处理。',
  reminder: '风险提示： \n\n',
  reminderContent1:
    '1. 调高杠杆比例后，您可以用较少的资金交易更多合约，交易结果的波动会更大，盈利和亏损都可能随之放大。\n\n',
  reminderContent2:
    '2. 调低杠杆比例后，持仓所需的保证金会增加，保证金不足时可能触发强制平仓。建议您仅在没有持仓时调低杠杆比例。\n\n',
  reminderContent3:
    '3. 使用500倍杠杆时，无论平日、周末还是假日，强制平仓线都是开仓保证金的50%，账户承受短期价格波动的空间较小。',
  isUnderstand: '我已了解以上风险提示',
}
