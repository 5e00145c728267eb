/**
 * French texts for requesting a leverage change and for the risk warning beside it. The choices
 * sit under keys such as `updateLeverage.200unit`, which reads "200x". `updateLeverageReminder`
 * supplies the "x" itself, so pass `leverage` as a bare 200, not "200x". The heading and the first
 * two warning paragraphs end in blank lines, so they can be joined directly; the third closes the
 * text without one.
 */
export default {
  title: 'Effet de levier',
  updateLeverage: {
    title: 'J’accepte que l’effet de levier de mon compte de trading soit ajusté à :',
    '100unit': '100x',
    '200unit': '200x',
    '500unit': '500x',
    '1000unit': '1000x',
  },
  updateLeverageReminder:
    'Le passage à un effet de levier de %{leverage}x est soumis à approbation. Une fois la demande envoyée, le service client la traitera dans les meilleurs délais.',
  reminder: 'Avertissement sur les risques : \n\n',
  reminderContent1:
    'Augmenter l’effet de levier vous permet de négocier davantage de contrats avec moins de capital. Vos résultats deviennent donc plus volatils, et les gains comme les pertes peuvent augmenter.\n\n',
  reminderContent2:
    'Réduire l’effet de levier augmente la marge exigée pour vos positions, et celles-ci peuvent être liquidées d’office si la marge devient insuffisante. Nous vous conseillons de ne le réduire que lorsque vous n’avez aucun contrat ouvert.\n\n',
  reminderContent3:
    'Avec un effet de levier de 500x, le niveau de marge déclenchant la liquidation forcée est de 50\u00a0% de la marge d’ouverture, en semaine comme le week-end et les jours fériés. Votre compte résiste alors moins bien aux variations de prix à court terme.',
  isUnderstand: 'J’ai compris les avertissements sur les risques ci-dessus',
}
