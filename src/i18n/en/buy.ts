/**
 * Gives a bare string, which `textsOf` takes as a leaf.
 */
export default 'Buy'
