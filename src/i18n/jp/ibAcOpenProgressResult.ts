/**
 * Japanese labels for application results; status codes jump from 4 to 6.
 */
export default {
  applyDate: '申請日',
  ibAc: 'IB口座',
  status: 'ステータス',
  remark: '備考',
  statuses: {
    0: '未提出',
    1: '提出済み',
    2: '承認済み',
    3: '却下',
    4: '確認済み',
    6: '書類待ち',
  },
}
