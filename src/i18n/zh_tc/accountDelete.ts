/**
 * Traditional Chinese texts for closing an account: positions, pending orders and funds must be
 * cleared first, and conditions read as met or unmet.
 */
export default {
  title: '註銷帳戶',
  cancelRules: {
    title: '註銷帳戶後，所有關聯的交易帳戶亦會一併刪除。申請前請先完成以下事項：',
    rule1: {
      title: '平掉所有訂單',
      content: '前往所有關聯帳戶的持倉頁面，平掉全部持倉並刪除全部掛單。',
    },
    rule2: {
      title: '提取所有資金',
      content: '前往「我的 > 提款」，提取所有關聯帳戶內的全部資金。',
    },
  },
  confirm: '確認',
  incompatibleBtn: '無法註銷帳戶',
  reviewing: '審核中',
  compatible: '已符合',
  incompatible: '未符合',
  reminder: '您的帳戶結餘不為零或仍有持倉。如欲註銷帳戶，請先完成結算。',
  contactCs: '如需註銷IB帳戶，請聯絡客服協助處理',
}
