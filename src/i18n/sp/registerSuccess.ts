export default {
  header: 'Registro completado',
  desc: 'Abra una cuenta de trading real para empezar a operar en real',
  openLiveAc: 'Abrir cuenta de trading real',
  startUseDemoAc: 'Empezar con una cuenta demo',
  ibAskToOpenLiveAc: '¿Desea abrir también una cuenta de trading real?',
  ibOpenLiveAcRemark:
    'Si elige esta opción, pasará al proceso de apertura y se creará una cuenta de trading de inmediato.',
  ibOpenLiveAc: 'Abrir también una cuenta real',
  ibSkipOpenLiveAc: 'Omitir y completar la apertura de la cuenta IB',
}
