/*
 * Joins the copy trading texts into one flat namespace, with `errorCode` kept as a level below.
 */
import errorCode from './errorCode'
import manage from './manage'
import profile from './profile'
import provider from './provider'
import subscribe from './subscribe'
import tab from './tab'

/**
 * Where spread parts share a key, the later part wins.
 */
export default {
  ...tab,
  ...profile,
  ...subscribe,
  ...manage,
  ...provider,
  errorCode,
}
