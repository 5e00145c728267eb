/**
 * Holds a Thai action bar title, nested under actionBarTitle, for the account-opening guide.
 */
export default {
  actionBarTitle: {
    createAcNotice: 'แนวทางการสมัครเปิดบัญชี',
  },
}
