/**
 * Japanese labels for tracking IB openings, with a range mark as `endDate`.
 */
export default {
  title: 'IB口座開設状況',
  name: 'IBの氏名',
  email: 'IBのメール',
  mobile: 'IBの電話番号',
  startDate: '日付',
  endDate: '～',
}
