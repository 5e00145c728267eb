/**
 * Words the closing of an account in French, with the same nesting of rules as the English texts.
 * The apostrophes are typographic (’), so they need no escape inside single quotes; a straight one
 * would end the string. `compatible` and `incompatible` say whether a condition is met, hence
 * "Rempli" and "Non rempli".
 */
export default {
  title: 'Clôturer le compte',
  cancelRules: {
    title:
      'La suppression de votre compte entraîne aussi celle de tous les comptes de trading associés. Avant de continuer, veuillez effectuer les étapes suivantes :',
    rule1: {
      title: 'Clôturer positions et ordres',
      content:
        'Ouvrez la page Positions de TOUS les comptes associés, clôturez toutes les positions ouvertes et supprimez tous les ordres en attente.',
    },
    rule2: {
      title: 'Retirer tous les fonds',
      content: 'Ouvrez Mon compte > Retrait et retirez tous les fonds de TOUS les comptes associés.',
    },
  },
  confirm: 'Confirmer',
  incompatibleBtn: 'Clôture du compte impossible',
  reviewing: 'En cours d’examen',
  compatible: 'Rempli',
  incompatible: 'Non rempli',
  reminder:
    'Le solde de votre compte n’est pas nul ou des positions sont encore ouvertes. Pour clôturer le compte, veuillez d’abord clôturer vos positions et retirer vos fonds.',
  contactCs: 'Pour clôturer votre compte IB, veuillez contacter le service client',
}
