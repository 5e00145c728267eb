/**
 * Exports the Vietnamese tag for a demo account as a bare string.
 */
export default 'Demo'
