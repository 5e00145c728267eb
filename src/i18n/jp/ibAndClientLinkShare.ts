/**
 * Japanese texts for inviting clients and IBs by code or link. Each audience has two share
 * messages, with and without `%{link}`, so the caller must choose the one that fits what it sends.
 * Both variants carry `%{code}` inside the brackets 【】, for recipients whose code isn't filled in
 * automatically. Both names must match the values passed to `lookUp`, or the raw placeholder stays
 * in the shared message.
 */
export default {
  ibTitle: 'IB口座開設の招待コード',
  clientTitle: '顧客口座開設の招待コード',
  option1Desc: '招待コードを使う（アプリで口座開設）',
  sendInvitation: '招待コードをコピー',
  copyIbCodeHint: '招待コードの使い方を見る',
  howToUseIbCodeTitle: '招待コードの使い方',
  gotIt: 'わかりました',
  saveToAlbum: 'アルバムに保存',
  copySuccess: 'コピーしました',
  saveSuccess: '保存しました',
  plzInstallApps: 'アプリをインストールしてください。',
  shareCodeNow: '紹介コードを今すぐ共有',
  weChat: 'WeChat',
  line: 'LINE',
  messenger: 'Messenger',
  telegram: 'Telegram',
  sms: 'SMS',
  qq: 'QQ',
  copy: 'リンクをコピー',
  openWeChat: 'WeChatを開きました。メッセージを貼り付けて友だちに送信してください。',
  openQQ: 'QQを開きました。メッセージを貼り付けて友だちに送信してください。',
  howToUseIbCode:
    '1. 招待コードを送る\n招待コードをコピーして顧客に送信します。\n\n2. アプリをダウンロード\n顧客がアプリをダウンロードし、口座開設を始めます。\n\n3. 口座を開設し、招待コードを入力\n口座開設時に招待コードを入力すると、紐付けが完了します。',
  ibShareMsg:
    '【Korvel IB口座申請】\nステップ1：リンクをクリックし、ご希望の口座開設方法をお選びください。\n\nステップ2：IB申請の手続きに進んでください。招待コードが自動で入力されない場合は、【%{code}】をコピーして貼り付けてください。',
  ibShareMsgWithLink:
    '【Korvel IB口座申請】\nステップ1：リンクをクリックし、ご希望の口座開設方法をお選びください。\n%{link}\n\nステップ2：IB申請の手続きに進んでください。招待コードが自動で入力されない場合は、【%{code}】をコピーして貼り付けてください。',
  clientShareMsg:
    '【Korvel 顧客口座申請】\nステップ1：リンクをクリックし、ご希望の口座開設方法をお選びください。\n\nステップ2：口座開設の手続きに進んでください。招待コードが自動で入力されない場合は、【%{code}】をコピーして貼り付けてください。',
  clientShareMsgWithLink:
    '【Korvel 顧客口座申請】\nステップ1：リンクをクリックし、ご希望の口座開設方法をお選びください。\n%{link}\n\nステップ2：口座開設の手続きに進んでください。招待コードが自動で入力されない場合は、【%{code}】をコピーして貼り付けてください。',
}
