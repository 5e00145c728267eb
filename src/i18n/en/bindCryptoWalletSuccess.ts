/**
 * Tells the user that the wallet is now linked.
 */
export default {
  title: 'Bound',
  content: 'Wallet successfully linked',
}
