/**
 * Traditional Chinese texts after registration, offering a live account; IB applicants have their
 * own wording.
 */
export default {
  header: '註冊完成',
  desc: '開立真實交易帳戶，即可開始真實交易',
  openLiveAc: '開立真實交易帳戶',
  startUseDemoAc: '開始使用模擬帳戶',
  ibAskToOpenLiveAc: '是否同時開立真實交易帳戶？',
  ibOpenLiveAcRemark: '選擇後將前往開戶流程，並即時產生交易帳戶。',
  ibOpenLiveAc: '同時開立真實交易帳戶',
  ibSkipOpenLiveAc: '略過並完成IB開戶流程',
}
