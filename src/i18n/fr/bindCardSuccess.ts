/**
 * Confirms in French that the bank account application was sent.
 */
export default {
  title: 'Demande envoyée',
  content: 'Demande d’association de compte bancaire envoyée',
  remark: 'Votre demande d’association de compte bancaire a été envoyée. Nous l’examinerons dans les meilleurs délais.',
}
