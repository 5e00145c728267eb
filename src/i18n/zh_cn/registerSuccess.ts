/**
 * Simplified Chinese texts after registration, offering a live account; IB applicants have their
 * own wording.
 */
export default {
  header: '注册完成',
  desc: '开立真实交易账户，即可开始真实交易',
  openLiveAc: '开立真实交易账户',
  startUseDemoAc: '开始使用模拟账户',
  ibAskToOpenLiveAc: '是否同时开立真实交易账户？',
  ibOpenLiveAcRemark: '选择后将跳转至开户流程，并立即生成交易账户。',
  ibOpenLiveAc: '同时开立真实交易账户',
  ibSkipOpenLiveAc: '跳过并完成IB开户流程',
}
