/**
 * French texts for the end of registration. The keys starting with `ib` offer a new IB a live
 * trading account as well, with a skip choice that finishes the IB opening alone.
 */
export default {
  header: 'Inscription terminée',
  desc: 'Ouvrez un compte de trading réel pour commencer à trader en réel',
  openLiveAc: 'Ouvrir un compte de trading réel',
  startUseDemoAc: 'Commencer avec un compte démo',
  ibAskToOpenLiveAc: 'Souhaitez-vous ouvrir en même temps un compte de trading réel\u00a0?',
  ibOpenLiveAcRemark:
    'Si vous choisissez cette option, vous serez redirigé vers l’ouverture de compte et un compte de trading sera créé immédiatement.',
  ibOpenLiveAc: 'Ouvrir aussi un compte réel',
  ibSkipOpenLiveAc: 'Passer et terminer l’ouverture du compte IB',
}
