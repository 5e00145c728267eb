/**
 * Japanese labels for tracking client openings; `endDate` is the range mark between dates.
 */
export default {
  title: '顧客口座開設状況',
  name: '顧客名',
  email: '顧客のメール',
  mobile: '顧客の電話番号',
  endDate: '～',
  status: 'ステータス',
}
