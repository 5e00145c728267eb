/**
 * Gives a bare string like `buy`, so no key follows.
 */
export default 'Sell'
