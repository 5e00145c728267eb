/**
 * Traditional Chinese texts for sharing invitation codes of IBs and clients. Each share message
 * exists in two forms, and only the WithLink one has a %{link} placeholder. All four carry
 * %{code}, so the recipient can paste the code by hand if it isn't filled in automatically.
 */
export default {
  ibTitle: 'IB開戶邀請碼',
  clientTitle: '客戶開戶邀請碼',
  option1Desc: '使用邀請碼（App開戶）',
  sendInvitation: '複製邀請碼',
  copyIbCodeHint: '查看邀請碼使用方法',
  howToUseIbCodeTitle: '如何使用邀請碼？',
  gotIt: '知道了',
  saveToAlbum: '儲存至相簿',
  copySuccess: '複製成功',
  saveSuccess: '儲存成功',
  plzInstallApps: '請先安裝該應用程式。',
  shareCodeNow: '立即分享邀請碼',
  weChat: '微信',
  line: 'LINE',
  messenger: 'Messenger',
  telegram: 'Telegram',
  sms: '短訊',
  qq: 'QQ',
  copy: '複製連結',
  openWeChat: '已為您開啟微信，貼上訊息並傳送給好友即可！',
  openQQ: '已為您開啟QQ，貼上訊息並傳送給好友即可！',
  howToUseIbCode:
    '1. 傳送邀請碼\n複製邀請碼並傳送給客戶。\n\n2. 下載App\n客戶下載App並開始開戶。\n\n3. 開戶並填寫邀請碼\n客戶開戶時填寫邀請碼，即可完成綁定。',
  ibShareMsg:
    '【科維 IB開戶申請】\n第一步：請點擊連結，選擇您的開戶方式。\n\n第二步：進入IB申請流程。如邀請碼未有自動填寫，可手動複製並貼上【%{code}】。',
  ibShareMsgWithLink:
    '【科維 IB開戶申請】\n第一步：請點擊連結，選擇您的開戶方式。\n%{link}\n\n第二步：進入IB申請流程。如邀請碼未有自動填寫，可手動複製並貼上【%{code}】。',
  clientShareMsg:
    '【科維客戶開戶申請】\n第一步：請點擊連結，選擇您的開戶方式。\n\n第二步：進入客戶開戶流程。如邀請碼未有自動填寫，可手動複製並貼上【%{code}】。',
  clientShareMsgWithLink:
    '【科維客戶開戶申請】\n第一步：請點擊連結，選擇您的開戶方式。\n%{link}\n\n第二步：進入客戶開戶流程。如邀請碼未有自動填寫，可手動複製並貼上【%{code}】。',
}
