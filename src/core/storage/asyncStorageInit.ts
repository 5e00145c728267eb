import { defaultFavSymbol } from '@/core/constants'
import { isTextList } from '@/core/util/is'
import { ASYNC_STORAGE_KEY } from './keys'
import { getData, storeData } from './storage'

const { APP_INITIALED_VERSION, FAV_SYMBOL } = ASYNC_STORAGE_KEY
const version = '2'

/** Gives an installation its first favourite symbols, once: those that the user removes later stay away. */
export async function asyncStorageInit() {
  const [seeded, text] = await Promise.all([getData(APP_INITIALED_VERSION), getData(FAV_SYMBOL)])
  if (seeded === version) return
  let own: unknown
  try {
    own = JSON.parse(text || '[]')
  } catch {}
  if (!isTextList(own)) return
  await storeData(FAV_SYMBOL, JSON.stringify([...new Set([...own, ...defaultFavSymbol])]))
  await storeData(APP_INITIALED_VERSION, version)
}
