/**
 * The abbreviation stays as it is, matching the French text.
 */
export default 'IB'
