/**
 * Words the sharing of invitation codes: the channels, the hints after copying or saving, and the
 * messages that are sent. Each message for an IB or a client comes in two forms, one with
 * `%{code}` alone and one that also has `%{link}`, so the form must suit the values at hand. With
 * `code` filled as 123, the end reads "paste 【123】". The dictionary test sorts the marks it finds,
 * so `ibShareMsgWithLink` yields `%{code}`, `%{link}` though the link comes first in the text; a
 * translation may reorder them but not drop or rename one. The `\n` breaks separate the steps.
 */
export default {
  ibTitle: 'IB account opening invitation code',
  clientTitle: 'Customer account opening invitation code',
  option1Desc: 'Use invitation code (App account opening)',
  sendInvitation: 'Copy invitation code',
  copyIbCodeHint: 'See how to use invitation codes',
  howToUseIbCodeTitle: 'How to use invitation code?',
  gotIt: 'I see',
  saveToAlbum: 'Save to album',
  copySuccess: 'Copied successfully',
  saveSuccess: 'Saved successfully',
  plzInstallApps: 'Please install the application.',
  shareCodeNow: 'Share Referral Code Now',
  weChat: 'WeChat',
  line: 'LINE',
  messenger: 'Messenger',
  telegram: 'Telegram',
  sms: 'SMS',
  qq: 'QQ',
  copy: 'Copy Link',
  openWeChat: 'WeChat has been opened for you. Simply paste the message and send it to your friend!',
  openQQ: 'QQ has been opened for you. Simply paste the message and send it to your friend!',
  howToUseIbCode:
    '1. Send the invitation code\nCopy the invitation code and send it to your customer.\n\n2. Download the app\nYour customer downloads the app and starts opening an account.\n\n3. Open an account and enter the invitation code\nEntering the code while opening the account completes the binding.',
  ibShareMsg:
    '[Korvel IB Account Application]\nStep 1: Please click the link and select your preferred account opening method. \n\nStep 2: Proceed to the IB application process. If the invitation code is not filled in automatically, you can manually copy and paste 【%{code}】.',
  ibShareMsgWithLink:
    '[Korvel IB Account Application]\nStep 1: Please click the link and select your preferred account opening method.\n%{link} \n\nStep 2: Proceed to the IB application process. If the invitation code is not filled in automatically, you can manually copy and paste 【%{code}】.',
  clientShareMsg:
    '[Korvel Client Account Application]\nStep 1: Please click the link and select your preferred account opening method.\n\nStep 2: Proceed to the client application process. If the invitation code is not filled in automatically, you can manually copy and paste 【%{code}】.',
  clientShareMsgWithLink:
    '[Korvel Client Account Application]\nStep 1: Please click the link and select your preferred account opening method.\n%{link}\n\nStep 2: Proceed to the client application process. If the invitation code is not filled in automatically, you can manually copy and paste 【%{code}】.',
}
