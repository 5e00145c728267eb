export default {
  actionBarTitle: {
    createAcNotice: '口座開設申請のご案内',
  },
}
