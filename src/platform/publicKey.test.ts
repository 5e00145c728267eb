import { generateKeyPairSync } from 'node:crypto'
import { publicKeyInfo } from './publicKey'

test('the public keys of all phones have one form', () => {
  const { publicKey } = generateKeyPairSync('rsa', { modulusLength: 2048 })
  const ofAndroid = publicKey.export({ type: 'spki', format: 'der' }).toString('base64')
  const ofIPhone = publicKey.export({ type: 'pkcs1', format: 'der' }).toString('base64')
  expect([ofAndroid, ofIPhone].map(publicKeyInfo)).toEqual([ofAndroid, ofAndroid])
})
