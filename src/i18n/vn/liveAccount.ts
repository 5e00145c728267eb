/**
 * Exports the Vietnamese tag for a live account as a bare string.
 */
export default 'Thực'
