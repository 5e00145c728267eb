/**
 * Marks an account as live, the counterpart of `demoAccount`.
 */
export default 'Live'
