/** A list of thousands of rows. It recycles them, so a row keeps nothing in its own state. */
export { FlashList as LongList, type FlashListRef as LongListRef } from '@shopify/flash-list'
