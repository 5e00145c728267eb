/**
 * Simplified Chinese word for selling, exported as a bare string.
 */
export default '卖出'
