/**
 * French title and message shown once a crypto wallet has been linked.
 */
export default {
  title: 'Associé',
  content: 'Portefeuille associé avec succès',
}
