/**
 * French label for selling, a one-word key like `buy`.
 */
export default 'Vendre'
