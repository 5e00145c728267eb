/**
 * Simplified Chinese word for buying, exported as a bare string.
 */
export default '买入'
