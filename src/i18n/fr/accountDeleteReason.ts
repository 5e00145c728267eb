/**
 * Gives the French texts for the closing reason and its confirmation. The 30-day periods stand in
 * two texts, `hintText` and `description`, which must agree.
 */
export default {
  title: 'Motif de la clôture du compte :',
  textInputPlaceholder: 'Veuillez indiquer le motif de la clôture du compte',
  hintText:
    'Votre demande sera traitée sous 30 jours ouvrés. Pour la retirer, veuillez contacter le service client dans les 30 jours.',
  applyDeleteAcBtn: 'Envoyer',
  submitSuccess: 'Demande envoyée',
  description:
    'Votre demande sera traitée sous 30 jours ouvrés. Votre compte actuel ne pourra ensuite plus être utilisé.',
  iUnderStand: 'J’ai compris.',
}
