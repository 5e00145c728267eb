/** A phone's own back button and gesture reach the navigation by themselves. */
export const followBackButton = (_canGoBack: () => boolean, _goBack: () => void) => ({ update() {}, end() {} })
