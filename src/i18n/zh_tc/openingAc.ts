/**
 * Traditional Chinese title for the notice on opening an account.
 */
export default {
  actionBarTitle: {
    createAcNotice: '開戶申請須知',
  },
}
