// A browser has no start picture.
export const keepSplash = () => {}
export const hideSplash = () => {}
