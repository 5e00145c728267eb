/**
 * Words a change of leverage: the choices, the approval notice and the risk warning. Keys such as
 * `'100unit'` need their quotes because an identifier cannot start with a digit. The `x` stands
 * outside the placeholder, so filling `leverage` with 500 gives "500x"; a value that already has
 * the `x` would show it twice. The warning's pieces carry their own blank lines.
 */
export default {
  title: 'Leverage Ratio',
  updateLeverage: {
    title: 'I agree to adjust the leverage ratio of my trading account to:',
    '100unit': '100x',
    '200unit': '200x',
    '500unit': '500x',
    '1000unit': '1000x',
  },
  updateLeverageReminder:
    'Applying for a %{leverage}x leverage change requires approval. After submitting the application, customer service will follow up and process it as soon as possible.',
  reminder: 'Risk Warning: \n\n',
  reminderContent1:
    'Raising the leverage ratio lets you trade more contracts with less capital, so your trading results become more volatile and both profits and losses can grow.\n\n',
  reminderContent2:
    'Lowering the leverage ratio raises the margin that your positions require, and positions may be liquidated if your margin becomes insufficient. We recommend lowering the ratio only when you have no open contracts.\n\n',
  reminderContent3:
    'With a leverage ratio of 500x, the margin level for forced liquidation is 50% of the opening margin, on weekdays as well as at weekends and on holidays. Your account is then less able to withstand short-term price swings.',
  isUnderstand: 'I understand the above risk warnings',
}
