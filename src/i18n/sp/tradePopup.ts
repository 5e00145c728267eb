/**
 * Asks a Spanish-speaking user to log in before trading.
 */
export default {
  hint: 'Inicie sesión para operar.',
}
