/**
 * Labels application results; `statuses` is keyed by number, so 2 reads "Approved".
 */
export default {
  applyDate: 'Application date',
  ibAc: 'Introducer account',
  status: 'state',
  remark: 'Remark',
  statuses: {
    0: 'Pending',
    1: 'Submitted',
    2: 'Approved',
    3: 'Rejected',
    4: 'Checked',
    6: 'Pending for Documents',
  },
}
