/**
 * Japanese label for buying, a bare string with no sub-keys.
 */
export default '買い'
