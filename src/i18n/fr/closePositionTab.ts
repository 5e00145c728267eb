/**
 * French texts for closing a position wholly or by a fraction; `range` ends in a space because its
 * value follows.
 */
export default {
  invalidLotValue: 'Volume de transaction non valide',
  openPrice: 'Prix d’ouverture',
  price: 'Prix actuel',
  pnl: 'P/L latent',
  full: 'Tout',
  oneHalf: 'Moitié',
  oneThird: '1/3',
  oneQuarter: '1/4',
  range: 'Plage : ',
  estProfit: 'P/L latent ($)',
  button: {
    sell: 'Clôturer la position',
  },
}
