/**
 * Exports the Thai tag for a live account as a bare string.
 */
export default 'จริง'
