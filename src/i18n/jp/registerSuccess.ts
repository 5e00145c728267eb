export default {
  header: '登録完了',
  desc: 'リアル口座を開設してリアル取引を始めましょう',
  openLiveAc: 'リアル口座を開設',
  startUseDemoAc: 'デモ口座を使ってみる',
  ibAskToOpenLiveAc: 'リアル口座も\n同時に開設しますか？',
  ibOpenLiveAcRemark: '選択すると口座開設手続きに移動し、取引口座がすぐに作成されます。',
  ibOpenLiveAc: 'リアル口座も同時に開設する',
  ibSkipOpenLiveAc: 'スキップしてIB口座の開設を完了する',
}
