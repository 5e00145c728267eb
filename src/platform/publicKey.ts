/** How the X.509 form of every 2048-bit RSA key begins, in base64. */
const head = 'MIIBIjANBgkqhkiG9w0BAQEFAAOCAQ8A'

/** A public RSA key (2048 bits, base64) in its X.509 form. An iPhone gives the bare key, without that form's head. */
export const publicKeyInfo = (key: string) => (key.startsWith(head) ? key : head + key)
