/**
 * Traditional Chinese word for buying, exported as a bare string.
 */
export default '買入'
