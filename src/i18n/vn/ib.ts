/**
 * Exports the Vietnamese word for an introducer as a bare string.
 */
export default 'Người giới thiệu'
