/**
 * A bare string, so its key is one word without a dot.
 */
export default 'Acheter'
