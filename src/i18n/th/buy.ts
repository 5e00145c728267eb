/**
 * Exports a bare string, so the key needs no second segment.
 */
export default 'ซื้อ'
