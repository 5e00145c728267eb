/**
 * Exports the Thai tag for a demo account as a bare string.
 */
export default 'ทดลอง'
