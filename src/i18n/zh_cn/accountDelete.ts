/**
 * Simplified Chinese texts for closing an account: positions, pending orders and funds must be
 * cleared first, and conditions read as met or unmet.
 */
export default {
  title: '注销账户',
  cancelRules: {
    title: '注销账户后，所有关联的交易账户也将一并删除。申请前请先完成以下事项：',
    rule1: {
      title: '平掉所有订单',
      content: '前往所有关联账户的持仓页面，平掉全部持仓并删除全部挂单。',
    },
    rule2: {
      title: '提取所有资金',
      content: '前往“我的 > 取款”，提取所有关联账户内的全部资金。',
    },
  },
  confirm: '确认',
  incompatibleBtn: '无法注销账户',
  reviewing: '审核中',
  compatible: '已满足',
  incompatible: '未满足',
  reminder: '您的账户余额不为零或仍有持仓。如需注销账户，请先完成结算。',
  contactCs: '如需注销IB账户，请联系客服协助处理',
}
