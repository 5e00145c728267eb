// The public keys of biometric log-in, and the check of a signature.
import { createPublicKey, verify } from 'node:crypto'
import { backEnd, must, Refusal } from '../router'
import { caller, type User } from '../world/world'
import { fieldsOf, text } from './fields'

/**
 * Verifies an RSA signature with SHA-256 over the text `companyId;id`, using the public key stored
 * on the user. A user without a key and a signature that does not match get the same refusal. The
 * handlers below store, replace or clear that one key per user.
 */
export function checkSignature(user: User, signature: string) {
  const signed = Buffer.from(`${user.companyId};${user.id}`)
  const key =
    user.publicKey && createPublicKey({ key: Buffer.from(user.publicKey, 'base64'), format: 'der', type: 'spki' })
  if (!key || !verify('RSA-SHA256', signed, key, Buffer.from(signature, 'base64'))) throw new Refusal('ACS-128')
}

backEnd('POST /api/acs/user/biometrics', call => {
  const user = caller(call)
  const { publicKey, userId } = fieldsOf(call)
  must(String(userId) === String(user.id), 'a key is stored for the one who is logged in')
  try {
    // The result is dropped; parsing is done for its exception, so that `checkSignature` later
    // finds a key it can read.
    createPublicKey({ key: Buffer.from(text(publicKey), 'base64'), format: 'der', type: 'spki' })
  } catch {
    must(false, '`publicKey` is the base64 text of a public key')
  }
  user.publicKey = text(publicKey)
})
backEnd('DELETE /api/acs/user/biometrics/:userId', call => {
  const user = caller(call)
  must(call.params.userId === String(user.id), 'a key is removed by its owner')
  user.publicKey = undefined
})
