/**
 * French texts for inviting clients and IBs, either by code or by link. The share messages come in
 * pairs: the `WithLink` variant puts `%{link}` on its own line after step 1, while the other
 * leaves the link out of the text. All four take `%{code}`, so a code of AB12 ends the message
 * with 【AB12】. `lookUp` leaves a placeholder as it stands when its value is not passed, so a
 * caller that forgets `link` would share the raw `%{link}`. Keep the placeholder names and the
 * line breaks when rewording, since the message is pasted as plain text.
 */
export default {
  ibTitle: 'Code d’invitation IB',
  clientTitle: 'Code d’invitation client',
  option1Desc: 'Utiliser le code d’invitation (ouverture dans l’app)',
  sendInvitation: 'Copier le code d’invitation',
  copyIbCodeHint: 'Voir comment utiliser les codes d’invitation',
  howToUseIbCodeTitle: 'Comment utiliser le code d’invitation\u00a0?',
  gotIt: 'J’ai compris',
  saveToAlbum: 'Enregistrer dans l’album',
  copySuccess: 'Copié',
  saveSuccess: 'Enregistré',
  plzInstallApps: 'Veuillez installer l’application.',
  shareCodeNow: 'Partager le code d’invitation',
  weChat: 'WeChat',
  line: 'LINE',
  messenger: 'Messenger',
  telegram: 'Telegram',
  sms: 'SMS',
  qq: 'QQ',
  copy: 'Copier le lien',
  openWeChat: 'WeChat a été ouvert. Il suffit de coller le message et de l’envoyer à votre ami\u00a0!',
  openQQ: 'QQ a été ouvert. Il suffit de coller le message et de l’envoyer à votre ami\u00a0!',
  howToUseIbCode:
    '1. Envoyer le code d’invitation\nCopiez le code d’invitation et envoyez-le au client.\n\n2. Télécharger l’application\nLe client télécharge l’application et commence l’ouverture de son compte.\n\n3. Ouvrir un compte et saisir le code d’invitation\nLa saisie du code pendant l’ouverture du compte finalise le rattachement.',
  ibShareMsg:
    '[Demande de compte IB Korvel]\nÉtape 1\u00a0: cliquez sur le lien et choisissez votre mode d’ouverture de compte.\n\nÉtape 2\u00a0: poursuivez la demande IB. Si le code d’invitation n’est pas rempli automatiquement, vous pouvez copier et coller 【%{code}】.',
  ibShareMsgWithLink:
    '[Demande de compte IB Korvel]\nÉtape 1\u00a0: cliquez sur le lien et choisissez votre mode d’ouverture de compte.\n%{link}\n\nÉtape 2\u00a0: poursuivez la demande IB. Si le code d’invitation n’est pas rempli automatiquement, vous pouvez copier et coller 【%{code}】.',
  clientShareMsg:
    '[Demande de compte client Korvel]\nÉtape 1\u00a0: cliquez sur le lien et choisissez votre mode d’ouverture de compte.\n\nÉtape 2\u00a0: poursuivez la demande client. Si le code d’invitation n’est pas rempli automatiquement, vous pouvez copier et coller 【%{code}】.',
  clientShareMsgWithLink:
    '[Demande de compte client Korvel]\nÉtape 1\u00a0: cliquez sur le lien et choisissez votre mode d’ouverture de compte.\n%{link}\n\nÉtape 2\u00a0: poursuivez la demande client. Si le code d’invitation n’est pas rempli automatiquement, vous pouvez copier et coller 【%{code}】.',
}
