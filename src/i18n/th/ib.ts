/**
 * Exports the Thai word for an introducer as a bare string.
 */
export default 'ผู้แนะนำ'
