/**
 * Asks guests to log in before they can trade.
 */
export default {
  hint: 'Please log in to trade.',
}
