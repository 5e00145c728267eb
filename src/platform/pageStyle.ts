/** Only a browser's page has a style of its own. */
export const stylePage = (_isDark: boolean) => {}
export const setPageLanguage = (_locale: string) => {}
export const widenPage = (_isWide: boolean) => {}
