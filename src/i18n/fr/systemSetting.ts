/**
 * French texts for the settings page: price colours, order placement, appearance, language and
 * cache. Each of the three order modes has a short name and a `Content` text that explains it;
 * both quick modes process the order at once, while the two-step mode finishes on the order page.
 * `tAndCContent` ends in a space because the separate `tAndCLink` text completes its sentence.
 */
export default {
  title: 'Paramètres',
  title1: 'Affichage des prix',
  title2: 'Mode de passage des ordres',
  title3: 'Apparence',
  lightAdjustment: 'Écran toujours allumé',
  cleanAll: 'Vider le cache',
  greenRaise: 'Vert hausse, rouge baisse',
  redRaise: 'Rouge hausse, vert baisse',
  permission: 'Voulez-vous vraiment vider le cache\u00a0?',
  confirmClean: 'Clear',
  tips: 'Notifications',
  doubleClick: 'Ordre rapide : double appui',
  doubleClickContent:
    'Appuyez deux fois sur le bouton «\u00a0Vendre\u00a0» ou «\u00a0Acheter\u00a0» en bas de la page du graphique\u00a0: l’ordre est traité immédiatement.',
  oneClick: 'Ordre rapide : 1 appui',
  oneClickContent:
    'Appuyez une fois sur le bouton «\u00a0Vendre\u00a0» ou «\u00a0Acheter\u00a0» en bas de la page du graphique\u00a0: l’ordre est traité immédiatement.',
  twoStepClick: 'Ordre en deux étapes',
  twoStepClickContent:
    'Appuyez sur le bouton «\u00a0Vendre\u00a0» ou «\u00a0Acheter\u00a0» en bas de la page du graphique, puis finalisez la transaction sur la page d’ordre.',
  tAndCContent: 'J’ai compris le fonctionnement des modes de passage des ordres et j’accepte les ',
  tAndCLink: 'Conditions générales',
  language: 'Langue',
  versionNo: 'Numéro de version',
  lightMode: 'Mode clair',
  darkMode: 'Mode sombre',
  followSystem: 'Suivre le système',
}
