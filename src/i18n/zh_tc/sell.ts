/**
 * Traditional Chinese word for selling, exported as a bare string.
 */
export default '賣出'
