/**
 * Simplified Chinese title for the notice on opening an account.
 */
export default {
  actionBarTitle: {
    createAcNotice: '开户申请须知',
  },
}
