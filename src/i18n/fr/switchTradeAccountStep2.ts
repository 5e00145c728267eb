/**
 * French texts for requesting a further account, mostly the disclaimer that precedes confirmation.
 * Each numbered heading `disclaimer1` to `disclaimer5` pairs with a `Desc` text of the same
 * number. The numerals are written into the headings, so reordering or dropping a point means
 * renumbering the texts by hand. The first point says which settings the new account takes over
 * from the chosen one: base currency, commission and IB. The last keys label the account's own
 * fields.
 */
export default {
  title: 'Ajouter un compte',
  hint: 'Vous demandez l’ouverture d’un nouveau compte',
  disclaimerTitle: 'Avertissement',
  disclaimerThanks1: 'Merci d’utiliser le service de Korvel pour ouvrir en un clic un autre compte au même nom.',
  disclaimerThanks2:
    'Avant de terminer la procédure d’ouverture du compte, nous souhaitons préciser les points suivants :',
  disclaimer1: '1. Informations sur le compte :',
  disclaimer1Desc:
    'Le nouveau compte reprend les paramètres du compte de trading choisi ci-dessous, dont la devise de base, la commission et l’IB (apporteur d’affaires). Des informations complémentaires peuvent vous être demandées.',
  disclaimer2: '2. Déclaration relative aux risques :',
  disclaimer2Desc:
    'Vous devez garder secret le mot de passe de votre compte et supportez les risques liés à sa divulgation.',
  disclaimer3: '3. Déclaration de patrimoine :',
  disclaimer3Desc: 'Vous déclarez que les informations fournies sur votre patrimoine sont sincères et exactes.',
  disclaimer4: '4. Déclaration de non-citoyenneté et de non-assujettissement fiscal aux États-Unis :',
  disclaimer4Desc: 'Vous déclarez n’être ni citoyen ni contribuable des États-Unis.',
  disclaimer5: '5. Déclaration relative à l’utilisation des données personnelles :',
  disclaimer5Desc:
    'Vous acceptez que Korvel communique vos données personnelles aux autorités compétentes afin de remplir ses obligations déclaratives.',
  tradeAccount: 'Compte de trading',
  platform: 'Plateforme',
  accountCurrency: 'Devise',
  accountLeverage: 'Effet de levier',
  confirm: 'Confirmer',
}
