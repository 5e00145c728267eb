export default {
  ibTitle: 'Código de invitación para IB',
  clientTitle: 'Código de invitación para clientes',
  option1Desc: 'Usar código de invitación (apertura en la app)',
  sendInvitation: 'Copiar código de invitación',
  copyIbCodeHint: 'Ver cómo usar los códigos de invitación',
  howToUseIbCodeTitle: '¿Cómo usar el código de invitación?',
  gotIt: 'Entendido',
  saveToAlbum: 'Guardar en el álbum',
  copySuccess: 'Copiado correctamente',
  saveSuccess: 'Guardado correctamente',
  plzInstallApps: 'Instale la aplicación.',
  shareCodeNow: 'Compartir código de invitación',
  weChat: 'WeChat',
  line: 'LINE',
  messenger: 'Messenger',
  telegram: 'Telegram',
  sms: 'SMS',
  qq: 'QQ',
  copy: 'Copiar enlace',
  openWeChat: 'Hemos abierto WeChat. ¡Solo tiene que pegar el mensaje y enviárselo a su amigo!',
  openQQ: 'Hemos abierto QQ. ¡Solo tiene que pegar el mensaje y enviárselo a su amigo!',
  howToUseIbCode:
    '1. Envíe el código de invitación\nCopie el código de invitación y envíeselo al cliente.\n\n2. Descargue la app\nEl cliente descarga la app y comienza a abrir una cuenta.\n\n3. Abra la cuenta e introduzca el código de invitación\nAl introducir el código durante la apertura, la vinculación queda completada.',
  ibShareMsg:
    '[Solicitud de cuenta IB de Korvel]\nPaso 1: Haga clic en el enlace y seleccione el método de apertura de cuenta que prefiera.\n\nPaso 2: Continúe con la solicitud de IB. Si el código de invitación no se rellena automáticamente, puede copiar y pegar 【%{code}】.',
  ibShareMsgWithLink:
    '[Solicitud de cuenta IB de Korvel]\nPaso 1: Haga clic en el enlace y seleccione el método de apertura de cuenta que prefiera.\n%{link}\n\nPaso 2: Continúe con la solicitud de IB. Si el código de invitación no se rellena automáticamente, puede copiar y pegar 【%{code}】.',
  clientShareMsg:
    '[Solicitud de cuenta de cliente de Korvel]\nPaso 1: Haga clic en el enlace y seleccione el método de apertura de cuenta que prefiera.\n\nPaso 2: Continúe con la solicitud de cliente. Si el código de invitación no se rellena automáticamente, puede copiar y pegar 【%{code}】.',
  clientShareMsgWithLink:
    '[Solicitud de cuenta de cliente de Korvel]\nPaso 1: Haga clic en el enlace y seleccione el método de apertura de cuenta que prefiera.\n%{link}\n\nPaso 2: Continúe con la solicitud de cliente. Si el código de invitación no se rellena automáticamente, puede copiar y pegar 【%{code}】.',
}
