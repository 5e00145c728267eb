/**
 * Japanese short label for a demo account, looked up without a sub-key.
 */
export default 'デモ'
