export default {
  title: 'Demande envoyée',
  content: 'Demande d’association de carte bancaire envoyée',
  remark: 'Votre demande d’association de carte bancaire a été envoyée. Nous l’examinerons dans les meilleurs délais.',
}
