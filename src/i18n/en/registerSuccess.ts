/**
 * Words the end of a registration. The keys that start with `ib` serve introducers, who may open a
 * live account in the same go or skip it.
 */
export default {
  header: 'Registration Complete',
  desc: 'Open a real trading account to start live trading',
  openLiveAc: 'Open a real trading account',
  startUseDemoAc: 'Start using a demo account',
  ibAskToOpenLiveAc: 'Would you like to open a live trading account at the same time?',
  ibOpenLiveAcRemark:
    'If selected, you will be redirected to the account opening process and a trading account will be generated immediately.',
  ibOpenLiveAc: 'Open a live trading account at the same time',
  ibSkipOpenLiveAc: 'Skip and complete the introducing broker account opening process',
}
