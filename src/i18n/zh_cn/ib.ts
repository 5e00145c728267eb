/**
 * Simplified Chinese word for an introducer, exported as a bare string.
 */
export default '介绍人'
