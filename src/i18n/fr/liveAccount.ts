/**
 * French short label for a live account, the counterpart of `demoAccount`.
 */
export default 'Réel'
