/**
 * Marks an account as demo, as a bare string without keys.
 */
export default 'Demo'
