/**
 * French texts for choosing an order mode; the sentence of consent is split so that its last words
 * can be a link.
 */
export default {
  title: 'Mode de passage des ordres',
  doubleClick: 'Ordre rapide : double appui',
  singleClick: 'Ordre rapide : 1 appui',
  twoStep: 'Ordre en deux étapes',
  tncHint: 'J’ai compris le fonctionnement des modes de passage des ordres et j’accepte les',
  tncClick: 'Conditions générales',
}
