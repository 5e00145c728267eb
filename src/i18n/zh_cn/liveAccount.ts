/**
 * Simplified Chinese word marking a live account, as a bare string.
 */
export default '真实'
