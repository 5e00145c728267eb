/** A browser keeps the pictures in a cache of its own, which no page can empty. */
export async function clearImageCache() {}
