/**
 * Holds a Vietnamese action bar title, nested under actionBarTitle, for the account-opening guide.
 */
export default {
  actionBarTitle: {
    createAcNotice: 'Hướng dẫn đăng ký mở tài khoản',
  },
}
