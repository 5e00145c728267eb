/**
 * The abbreviation stays untranslated, as it does in the Japanese texts.
 */
export default 'IB'
