/**
 * Names the introducer in lower case, as one bare string.
 */
export default 'introducer'
