/**
 * Simplified Chinese texts for sharing invitation codes of IBs and clients. Each share message
 * exists in two forms, and only the WithLink one has a %{link} placeholder. All four carry
 * %{code}, so the recipient can paste the code by hand if it isn't filled in automatically.
 */
export default {
  ibTitle: 'IB开户邀请码',
  clientTitle: '客户开户邀请码',
  option1Desc: '使用邀请码（App开户）',
  sendInvitation: '复制邀请码',
  copyIbCodeHint: '查看邀请码使用方法',
  howToUseIbCodeTitle: '如何使用邀请码？',
  gotIt: '知道了',
  saveToAlbum: '保存到相册',
  copySuccess: '复制成功',
  saveSuccess: '保存成功',
  plzInstallApps: '请先安装该应用。',
  shareCodeNow: '立即分享邀请码',
  weChat: '微信',
  line: 'LINE',
  messenger: 'Messenger',
  telegram: 'Telegram',
  sms: '短信',
  qq: 'QQ',
  copy: '复制链接',
  openWeChat: '已为您打开微信，粘贴信息并发送给好友即可！',
  openQQ: '已为您打开QQ，粘贴信息并发送给好友即可！',
  howToUseIbCode:
    '1. 发送邀请码\n复制邀请码并发送给客户。\n\n2. 下载App\n客户下载App并开始开户。\n3. 开户并填写邀请码\n客户开户时填写邀请码，即可完成绑定。',
  ibShareMsg:
    '【科维 IB开户申请】\n第一步：请点击链接，选择您的开户方式。\n\n第二步：进入IB申请流程。如邀请码未自动填写，可手动复制并粘贴【%{code}】。',
  ibShareMsgWithLink:
    '【科维 IB开户申请】\n第一步：请点击链接，选择您的开户方式。\n%{link}\n\n第二步：进入IB申请流程。如邀请码未自动填写，可手动复制并粘贴【%{code}】。',
  clientShareMsg:
    '【科维客户开户申请】\n第一步：请点击链接，选择您的开户方式。\n\n第二步：进入客户开户流程。如邀请码未自动填写，可手动复制并粘贴【%{code}】。',
  clientShareMsgWithLink:
    '【科维客户开户申请】\n第一步：请点击链接，选择您的开户方式。\n%{link}\n\n第二步：进入客户开户流程。如邀请码未自动填写，可手动复制并粘贴【%{code}】。',
}
